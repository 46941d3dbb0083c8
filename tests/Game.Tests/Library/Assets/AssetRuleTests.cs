using Engine;

namespace Game.Tests.Library;

public class AssetRuleTests
{
    [Theory]
    [InlineData("""<ImageSpriteProvider selector="coyn"/>""", "there is no asset in the library called \"coyn\"; nearest: \"coin\"")]
    [InlineData("""<AssetInitializer defaultAssetGroups="Shared/UI; Shared/IU"/>""", "there is no load group \"Shared/IU\"; nearest: \"Shared/UI\"")]
    [InlineData("""<AssetSupplier_ImageSprite selector="dimond"/>""", "there is no supply entry \"dimond\"; nearest: \"diamond\"")]
    [InlineData("""<AssetSupplier_ImageSprite selector="coin-in-text"/>""", "the supply entry \"coin-in-text\" is no Sprite")]
    public void Unknown_names_are_errors(string component, string expected) => Assert.Equal([expected], Check($"<Rect>{component}</Rect>"));

    [Fact]
    public void A_library_that_can_not_serve_is_an_error()
    {
        const string Library = """
            <AssetManager>
              <groups>
                <AssetGroup id="all"><AssetEntry id="a" source="@icons#coin"/><AssetEntry id="a" source="@icons#coin"/><AssetEntry id="b"/></AssetGroup>
              </groups>
              <loadGroups><LoadGroup tag="Main/Iu" groups="all"/></loadGroups>
              <variants><AssetVariant id="c" variants="d"/></variants>
            </AssetManager>
            """;
        Assert.Equal(
            [
                "several assets have the id \"a\"", "\"b\" needs source or reference", "\"c\" must end with __v__",
                "there is no asset in the library called \"d\"; nearest: \"a\"", "there is no tag \"Main/Iu\"; nearest: \"Main/UI\"",
            ],
            Check(Library));
    }

    private static IEnumerable<string> Check(string content)
    {
        using GameRun run = new();
        ContentFolder.Put("test.xml", content);
        return [.. ContentCheck.RunAll().Select(error => error.Text)];
    }
}
