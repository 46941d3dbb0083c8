using Engine;
using KZRA.Core;

namespace Game.Tests.Library;

/// <summary>A scene that a test writes down, run frame by frame.</summary>
internal sealed class Road : IDisposable
{
    public const double Step = 1 / 60.0;

    private readonly GameRun _run = new(seed: 1);
    private readonly SceneObject _root;

    /// <param name="assets">What else the file holds.</param>
    public Road(string content, string assets = "")
    {
        _root = OpenScene.Load($"""<Assets><Scene id="test"><Object id="road">{content}</Object></Scene>{assets}</Assets>""").Roots[0];
    }

    public SceneObject this[string id] => _root.Transform.FindDeep(id)!.Object;

    public T Get<T>(string id) where T : class => this[id].Get<T>()!;

    public void Wait(double seconds, double step = Step) => _run.Play(seconds, step);

    /// <summary>Places and directions in pairs: what is expected, and what is there.</summary>
    public static void AssertNear(params ReadOnlySpan<(Vector3 Expected, Vector3 Actual)> pairs)
    {
        foreach ((Vector3 expected, Vector3 actual) in pairs)
            Assert.True(Vector3.Distance(expected, actual) < 0.1f, $"Expected {expected}, but it is {actual}.");
    }

    public void Dispose()
    {
        _run.Dispose();
        Assert.Empty(StaticLeaks.Found);
    }
}
