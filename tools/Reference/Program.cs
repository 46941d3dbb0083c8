/*
 * Adds four assemblies to the type catalogue, then builds four pages from them and the engine's
 * own assembly, and saves each in the docs folder beside the content folder.
 */
using System.Reflection;
using Engine;
using Reference;

// dotnet run --project tools/Reference
// Writes the pages that list all classes of content files, beside docs/authoring.md.
Assembly engine = typeof(SceneObject).Assembly, library = typeof(Surroundings).Assembly, game = typeof(Game.GameParts).Assembly;
Assembly extras = typeof(Extras.ExtraParts).Assembly, developer = typeof(Developer.DeveloperParts).Assembly;
foreach (Assembly assembly in new[] { library, game, extras, developer }) TypeCatalog.Add(assembly);
Write("reference.md", new(ReferencePage.EngineTitle, engine));
Write("reference-game.md", new("The game's classes in content files", library, game));
Write("reference-extras.md", new("What else there is for content files, and the game doesn't use", extras));
Write("reference-developer.md", new("What only scenes can use that are opened by name", developer));

static void Write(string file, ReferencePage page)
{
    string text = page.Write();
    // A page without any class entry has no such heading and isn't saved; a file from an earlier
    // run then stays as it is.
    if (text.Contains("\n### ")) File.WriteAllText(Path.Combine(ContentFolder.Place, "../docs", file), text);
}
