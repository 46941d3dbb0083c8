using System.Reflection;
using System.Text.RegularExpressions;
using Engine;
using Reference;

// dotnet run --project tools/Reference
// Writes the pages that list all classes of content files, beside docs/authoring.md.
string docs = Path.Combine(ContentFolder.Place, "../docs");
Write("reference.md", ReferencePage.EngineTitle, null, typeof(SceneObject).Assembly);
Write("reference-game.md", "The game's classes in content files", FindElements(),
    typeof(Surroundings).Assembly, typeof(Game.GameParts).Assembly, typeof(Extras.ExtraParts).Assembly, typeof(Developer.DeveloperParts).Assembly);

void Write(string file, string title, IReadOnlySet<string>? used, params Assembly[] assemblies)
{
    foreach (Assembly assembly in assemblies) TypeCatalog.Add(assembly);
    string page = new ReferencePage(title, assemblies, used).Write();
    if (page.Contains("\n### ")) File.WriteAllText(Path.Combine(docs, file), page);
}

// Of all content but the scenes that try a part out alone.
static HashSet<string> FindElements() =>
[
    .. ContentFolder.Files.Where(static file => !file.StartsWith("scenes/parts/"))
        .SelectMany(static file => Regex.Matches(File.ReadAllText(ContentFolder.PlaceOf(file + ".xml")), @"<(\w+)"))
        .Select(static element => element.Groups[1].Value),
];
