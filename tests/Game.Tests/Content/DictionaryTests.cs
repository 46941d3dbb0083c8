/*
 * Tests which value a dictionary gives for a key when it, its fallbacks or neither of them has
 * one.
 */
using Engine;

namespace Game.Tests.Content;

public class DictionaryTests
{
    [Fact]
    public void Settings_are_read_by_name_here_and_in_the_fallbacks()
    {
        using ContentRun run = new("""
            <ValueDictionaryCSO id="summer" fallbacks="plain; common">
              <entries>
                <DoubleEntry key="speed" value="3"/><StringEntry key="size" value="large"/><LocaleKeyEntry key="name" localeKey="Settings/Music"/>
                <ObjectEntry key="sign" value="sign"/><ColorEntry key="face" value="#FF0000"/><AssetEntry key="money" value="coin"/>
              </entries>
            </ValueDictionaryCSO>
            <ValueDictionaryCSO id="plain" fallbacks="summer">
              <entries><DoubleEntry key="speed" value="1"/><DoubleEntry key="weight" value="5"/></entries>
            </ValueDictionaryCSO>
            <ValueDictionaryCSO id="common"><entries><DoubleEntry key="weight" value="7"/><DoubleEntry key="size" value="9"/></entries></ValueDictionaryCSO>
            <Object id="sign"><SceneSprite/></Object>
            """);
        ValueDictionaryCSO summer = run.Get<ValueDictionaryCSO>("summer");
        // Its own speed, 3, goes before the 1 in plain. For weight the fallback named last wins, 7
        // from common over 5 from plain. A missing key gives 0. The fallbacks of summer and plain
        // refer to each other, so the search must not go round for ever.
        Assert.Equal((3, 7, 0, "Settings/Music"),
            (summer.GetNumber("speed"), summer.GetNumber("weight"), summer.GetNumber("nothing"), summer.GetString("name")));
        Assert.NotNull(summer.GetObjectComponent<SceneSprite>("sign"));
        Assert.Equal(("coin", Color.Red, default(Color)), (summer.GetAsset("money")?.ID, summer.GetColor("face"), summer.GetColor("lip")));
        Assert.Empty(Logged.Errors);
        // Here size is text in summer but a number in common: the number is returned, and the
        // mismatch is logged as one error.
        Assert.Equal(9, summer.GetNumber("size"));
        Assert.Contains("Key size in summer", Assert.Single(Logged.Errors));
    }
}
