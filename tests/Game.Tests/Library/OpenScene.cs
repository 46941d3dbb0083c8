using Drawing;
using Engine;

namespace Game.Tests.Library;

/// <summary>A scene that a test writes down, and a player in front of it.</summary>
internal sealed class OpenScene : IDisposable
{
    private const double Step = 1 / 60.0;

    private readonly GameRun _run = new();
    private readonly Scene _scene;

    /// <param name="screen">What stands on the canvas, which is 1080 x 1920 units large.</param>
    /// <param name="assets">What else the file holds.</param>
    public OpenScene(string screen, string assets = "", float scale = 1)
    {
        DrawingSide.Install();
        Screen.Resize(new((int)(1080 * scale), (int)(1920 * scale)));
        _scene = Load($"""<Assets><Scene id="test"><Rect id="screen"><UiCanvas/>{screen}</Rect></Scene>{assets}</Assets>""");
        _run.Frame(Step);
    }

    /// <summary>Opens a scene of a file that a test writes down. The file must have no errors.</summary>
    public static Scene Load(string content, string scene = "test")
    {
        ContentFolder.Put("test.xml", content);
        Assert.Empty(ContentCheck.Run("test"));
        return Scenes.Load(scene)!;
    }

    public SceneObject this[string id] => KZRA.Core.TransformExtensions.FindDeep(_scene.Roots[0].Transform, id)!.Object;

    public T Get<T>(string id) where T : class => this[id].Get<T>()!;

    public void Wait(double seconds, double step = Step) => _run.Play(seconds, step);

    /// <summary>Down and up within one frame.</summary>
    public void Click(string id)
    {
        RawInput.Click(this[id]);
        _run.Frame(Step);
    }

    /// <summary>Puts a finger on something and leaves it there.</summary>
    public void Press(string id)
    {
        UiRect rect = this[id].UiRect!;
        RawInput.Press(0, rect.PointToScreen(rect.Rect.Center));
        _run.Frame(Step);
    }

    public void Lift()
    {
        RawInput.Lift(0);
        _run.Frame(Step);
    }

    public void Dispose()
    {
        _run.Dispose();
        Assert.Empty(StaticLeaks.Found);
    }
}
