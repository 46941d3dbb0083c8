using Engine;
using GameFrameworkV1;

namespace OstrelExtra.Composition;

/// <summary>A content made of others. From waking up on it finds what stands above and below it.</summary>
public abstract class ComposedSO : AssetContent, IComposable, IAssetContentLegacy
{
    /// <summary>Contents that belong to this one and to no other.</summary>
    public List<IComposable> children = [];

    [Authored] private string id = "";

    private IComposable? _parent;
    private IReadOnlyList<IComposable>? _children;
    private List<ComposedSO>? _runtimeHierarchy;

    public IComposable? Parent => _parent;

    /// <summary>The written ones, then those that the class adds. They stay the same.</summary>
    public IReadOnlyList<IComposable> Children => _children ??= BuildChildren();

    public string ID => id;

    string IAssetContentLegacy.LegacyContentId => id;

    /// <summary>All contents from the topmost one above down to this one.</summary>
    public IReadOnlyList<ComposedSO> RuntimeHierarchy => _runtimeHierarchy ??= BuildHierarchy();

    void IComposable.SetParent(IComposable p)
    {
        if (_parent != null) throw Failure($"{this} already has parent which is {_parent}");
        _parent = p;
        _runtimeHierarchy = null;
    }

    public IComposable? FindNearestParent(Type type) => this.GetNearestParent(type);

    public T? FindNearestParent<T>() where T : class => this.GetNearestParent<T>();

    /// <summary>Fails if there is none.</summary>
    public T RequireNearestParent<T>() where T : class =>
        FindNearestParent<T>() ?? throw Failure($"{this} require one hierarchical parent to be of type {typeof(T)}");

    /// <summary>Fails if there is none.</summary>
    public T RequireChild<T>() where T : class => this.GetChild<T>() ?? throw Failure($"{this} require a child of type {typeof(T)}");

    /// <summary>Fails if there is a parent of another type; none at all is fine.</summary>
    public bool AssertParentType(Type type, out IComposable? parent)
    {
        parent = _parent;
        if (parent == null || type.IsInstanceOfType(parent)) return true;
        throw Failure($"Parent of {this} must be {type}. Currently {parent}");
    }

    /// <inheritdoc cref="AssertParentType(Type, out IComposable?)"/>
    public bool AssertParentType<T>(out T? parent) where T : class
    {
        bool isRight = AssertParentType(typeof(T), out IComposable? found);
        parent = found as T;
        return isRight;
    }

    protected override void DoInitBind()
    {
        base.DoInitBind();
        foreach (IComposable child in Children) child.SetParent(this);
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        OnParentSet();
    }

    /// <summary>Children that no author lists. Asked once.</summary>
    protected virtual IEnumerable<IComposable> GenerateChildren() => [];

    /// <summary>Called when all parents are known.</summary>
    protected virtual void OnParentSet() { }

    /// <summary>Content files are wrong: the log names this content, and whoever catches the exception can say no more.</summary>
    protected Exception Failure(string message)
    {
        Log.Error(message, this);
        return new InvalidOperationException(message);
    }

    private IReadOnlyList<IComposable> BuildChildren()
    {
        IEnumerable<IComposable> missing = children.Where(static child => !child.Exists());
        if (missing.Any()) Log.Error($"Objects in {this} must be of type {typeof(IComposable)}. ({string.Join(", ", missing)})", this);
        List<IComposable> all = [.. children.Where(static child => child.Exists()).Concat(GenerateChildren()).Distinct()];
        return all.Count == 0 ? IComposableUtils.EmptyCompositions : all;
    }

    private List<ComposedSO> BuildHierarchy()
    {
        List<ComposedSO> hierarchy = [];
        for (ComposedSO? at = this; at != null; at = at._parent as ComposedSO)
        {
            if (hierarchy.Contains(at)) throw Failure($"Loop in hierarchy {this}. {string.Join('/', hierarchy.Select(c => c.Name))}");
            hierarchy.Insert(0, at);
        }
        return hierarchy;
    }
}
