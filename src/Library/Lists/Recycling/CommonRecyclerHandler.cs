using Engine;
using KZRA.Core;
using OstrelExtra;

namespace SmartSpawner;

/// <summary>Fills the places that can be seen in a scroll area. However much it scrolls, it looks once in a frame.</summary>
public sealed class CommonRecyclerHandler : SceneComponent, ISpawnerRecyclerHandler
{
    public bool provideHolderPrefab = true;

    /// <summary>The template of an item's place.</summary>
    public ISpawnerRecyclerHolder? holderPrefab;

    /// <summary>Puts new places where their parent is.</summary>
    public bool spawnResetTransform = true;

    /// <summary>Gives them their own size, too, if their place is reset.</summary>
    public bool spawnResetTransformIncludeScale = true;

    [Needed] public UiScroll scroll = null!;

    /// <summary>How far views are made ahead: to the sides, and above and below.</summary>
    public Vector2 viewportExpand;

    public ViewportCalculationMode viewportCalculationMode;

    private int _seenVersion;

    public event Action<ISpawnerRecyclerHandler>? OnPossibleRecyclingChanged;

    public enum ViewportCalculationMode
    {
        Fast = 0,

        /// <summary>Takes longer, and also works while the list is shrunk to nothing.</summary>
        Precise = 1,
    }

    public bool ShouldProvideRecyclerHolderPrefabFor(ISmartSpawner spawner, object? data, int index) => provideHolderPrefab;

    public ISpawnerRecyclerHolder? ProviderRecyclerHolder(ISmartSpawner spawner, object? data, int index) => holderPrefab;

    public void AfterHolderSpawned(ISmartSpawner spawner, ISpawnerRecyclerHolder holder, object? data)
    {
        if (spawnResetTransform) ObjectUtils.GetGameObject(holder)?.Transform.ResetToIdentity(spawnResetTransformIncludeScale);
    }

    /// <summary>Touching the edge is not enough.</summary>
    public bool ShouldHolderHaveContent(ISmartSpawner spawner, ISpawnerRecyclerHolder holder)
    {
        if (ObjectUtils.GetGameObject(holder)?.UiRect is not { } place) return false;
        UiRect viewport = scroll.Viewport;
        Matrix4 toViewport = viewportCalculationMode == ViewportCalculationMode.Fast
            ? viewport.FromWorld * place.ToWorld
            : TransformUtils.AtoBMatrix(place, viewport);
        Rect window = Rect.Between(viewport.Rect.Min - viewportExpand, viewport.Rect.Max + viewportExpand);
        return place.Rect.Mapped(toViewport).Overlaps(window);
    }

    protected override void OnEnabled() => _seenVersion = -1;

    protected override void OnLateUpdate()
    {
        // Both only count up. They also do when the list grows or the window changes its size.
        int version = scroll.Viewport.Version + (scroll.Content?.Version ?? 0);
        if (version == _seenVersion) return;
        _seenVersion = version;
        OnPossibleRecyclingChanged?.Invoke(this);
    }
}
