/*
 * Writes the reference page anew from the engine's assembly and compares it with the stored one,
 * so changed fields cannot go unnoticed.
 */
using Reference;

namespace Engine.Tests.Markup;

public class ReferenceTests
{
    [Fact]
    public void The_reference_lists_the_classes_as_they_are()
    {
        string known = File.ReadAllText(ContentFolder.PlaceOf("../docs/reference.md"));
        string page = new ReferencePage(ReferencePage.EngineTitle, typeof(SceneObject).Assembly).Write();
        Assert.True(known == page, "Authored fields have changed. Bring the reference up to date: dotnet run --project tools/Reference");
    }
}
