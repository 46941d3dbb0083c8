namespace Brackwen.ContextScopeFeature;

public sealed class ContextScopesProvider(Func<IReadOnlyList<IDisposable>?>? createScopesFunc) : IContextScopesProvider
{
    public IDisposable CreateScopes() => new Scopes(createScopesFunc?.Invoke() ?? []);

    private sealed class Scopes(IReadOnlyList<IDisposable> scopes) : IDisposable
    {
        public void Dispose()
        {
            foreach (IDisposable scope in scopes) scope.Dispose();
        }
    }
}
