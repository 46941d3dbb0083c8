namespace Engine.Tests.Markup;

/// <summary>A running game with the parts above, into which tests write files.</summary>
public abstract class MarkupFixture : IDisposable
{
    private readonly GameRun _run = new();

    static MarkupFixture()
    {
        TypeCatalog.Add(typeof(MarkupFixture).Assembly);
        Binding.Maker = new BindingMaker();
    }

    protected GameRun Run => _run;

    protected static T Load<T>(string text, string id) where T : class
    {
        ContentFolder.Put("test.xml", text);
        Assert.Empty(ContentCheck.Run("test"));
        return Assets.Load<T>("test#" + id)!;
    }

    /// <summary>The errors of a file, without its name.</summary>
    protected static string Errors(string text) => ErrorsOf("test", text);

    protected static string ErrorsOf(string file, string text)
    {
        ContentFolder.Put(file + ".xml", text);
        return string.Join('\n', ContentCheck.Run(file)).Replace(file + ".xml", "");
    }

    public void Dispose()
    {
        _run.Dispose();
        GC.SuppressFinalize(this);
    }
}
