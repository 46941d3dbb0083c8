using Brackwen.ContextScopeFeature;
using Engine;

namespace GameFrameworkV1;

/// <summary>For what resources are gained and spent at the moment: reports name it.</summary>
public static class ResourceContextual
{
    /// <summary>For what machines, people and customers pay.</summary>
    public const string Work = "work";

    /// <summary>Who pays for work, if not customers.</summary>
    public const string Machines = "machines", Forest = "forest";

    [RunState] private static string? _currentContext, _currentItem;

    public static string Context => string.IsNullOrEmpty(_currentContext) ? "_context_unset_" : _currentContext;

    public static string Item => string.IsNullOrEmpty(_currentItem) ? "_item_unset_" : _currentItem;

    public static IContextScopesProvider CreateProvider_AllScope(string? context, string? item) =>
        ContextScopesProvider.CreateContextScopesProvider_ForAllContexts(context, item);

    /// <summary>Holds until it is disposed. One within another hides it for that time.</summary>
    public sealed class AllScope : IDisposable
    {
        private readonly string? _previousContext = _currentContext, _previousItem = _currentItem;
        private readonly string? _context, _item;

        public AllScope(string? context, string? item)
        {
            _currentContext = _context = context;
            _currentItem = _item = item;
        }

        /// <summary>Leaves alone what others have set meanwhile and not taken back.</summary>
        public void Dispose()
        {
            if (_currentContext == _context) _currentContext = _previousContext;
            if (_currentItem == _item) _currentItem = _previousItem;
        }
    }
}
