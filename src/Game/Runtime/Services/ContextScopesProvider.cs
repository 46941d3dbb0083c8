using GameFrameworkV1;

namespace Brackwen.ContextScopeFeature;

public sealed class ContextScopesProvider(Func<IReadOnlyList<IDisposable>?>? createScopesFunc) : IContextScopesProvider
{
    /// <summary>Tells the reports for what resources are spent.</summary>
    public static ContextScopesProvider CreateContextScopesProvider_ForAllContexts(string? context, string? item) =>
        new(() => [new ResourceContextual.AllScope(context, item)]);

    public IDisposable CreateScopes() => new AnalyticsScopeContainer(createScopesFunc?.Invoke() ?? []);

    private sealed class AnalyticsScopeContainer(IReadOnlyList<IDisposable> disposables) : IDisposable
    {
        public void Dispose()
        {
            foreach (IDisposable scope in disposables) scope.Dispose();
        }
    }
}

/// <summary>Says for what something is spent, while it is spent.</summary>
public interface IContextScopesProvider
{
    /// <summary>Disposing it closes all scopes.</summary>
    IDisposable CreateScopes();
}
