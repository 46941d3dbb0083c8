using System.Diagnostics.CodeAnalysis;
using Engine;
using GameFrameworkV1;

namespace OstrelExtra.Composition;

/// <summary>A content made of others. From waking up on it finds what stands above and below it.</summary>
[DeclaredOnly]
public abstract class ComposedSO : AssetContent, IComposable, IAssetContentLegacy
{
    public IComposable? Parent => null;

    public IReadOnlyList<IComposable> Children => [];

    public string ID => "";

    string IAssetContentLegacy.LegacyContentId => ID;

    void IComposable.SetParent(IComposable p) { }

    public T? FindNearestParent<T>() where T : class => null;

    /// <summary>Fails if there is none.</summary>
    public T RequireNearestParent<T>() where T : class => null!;

    /// <summary>Fails if there is none.</summary>
    public T RequireChild<T>() where T : class => null!;

    /// <summary>Children that no author lists. Asked once.</summary>
    protected virtual IEnumerable<IComposable> GenerateChildren() => [];

    /// <summary>All parents are known now.</summary>
    protected virtual void OnParentSet() { }
}
