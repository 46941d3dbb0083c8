using System.Reflection;
using System.Text.RegularExpressions;
using Engine;
using Reference;

// dotnet run --project tools/Reference
// Writes the pages that list all classes of content files, beside docs/authoring.md.
string docs = Path.Combine(ContentFolder.Place, "../docs");
Write("reference.md", ReferencePage.EngineTitle, typeof(SceneObject).Assembly, null);
Write("reference-game.md", "The game's classes in content files", typeof(Game.GameParts).Assembly, FindElements());

void Write(string file, string title, Assembly assembly, IReadOnlySet<string>? used)
{
    TypeCatalog.Add(assembly);
    string page = new ReferencePage(title, assembly, used).Write();
    if (page.Contains("\n### ")) File.WriteAllText(Path.Combine(docs, file), page);
}

// Of all content but the scenes that try a part out alone.
static HashSet<string> FindElements() =>
[
    .. ContentFolder.Files.Where(static file => !file.StartsWith("scenes/parts/"))
        .SelectMany(static file => Regex.Matches(File.ReadAllText(ContentFolder.PlaceOf(file + ".xml")), @"<(\w+)")).Select(static element => element.Groups[1].Value),
];
