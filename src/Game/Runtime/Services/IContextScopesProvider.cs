namespace Brackwen.ContextScopeFeature;

/// <summary>Says for what something is spent, while it is spent.</summary>
public interface IContextScopesProvider
{
    /// <summary>Disposing it closes all scopes.</summary>
    IDisposable CreateScopes();
}
