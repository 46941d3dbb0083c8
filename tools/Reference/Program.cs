using System.Reflection;
using Engine;
using Reference;

// dotnet run --project tools/Reference
// Writes the pages that list all classes of content files, beside docs/authoring.md.
string docs = Path.Combine(ContentFolder.Place, "../docs");
Write("reference.md", ReferencePage.EngineTitle, typeof(SceneObject).Assembly);
Write("reference-game.md", "The game's classes in content files", typeof(Game.GameParts).Assembly);

void Write(string file, string title, Assembly assembly)
{
    TypeCatalog.Add(assembly);
    string page = new ReferencePage(title, assembly).Write();
    if (page.Contains("\n### ")) File.WriteAllText(Path.Combine(docs, file), page);
}
