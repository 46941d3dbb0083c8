using Engine;
using KZRA.Core;
using OstrelExtra;

namespace SmartSpawner;

/// <summary>Takes a view in, and shows something else while it has none.</summary>
public sealed class CommonRecyclerHolder : SceneComponent, ISpawnerRecyclerHolder, ISpawnerRecyclerHolder_DynamicSizing
{
    /// <summary>Puts views where the place is; otherwise they stay where they were made.</summary>
    public bool resetHoldingTransform;

    /// <summary>What can be seen while there is no view.</summary>
    public SceneObject? placeholderChild;

    private Transform? _originalParent, _holdingTarget;

    public event Action<ISpawnerRecyclerHolder_DynamicSizing, Transform>? OnSizeChanged;

    public bool IsHolding { get; private set; }

    public void Hold(EngineObject obj)
    {
        _holdingTarget = ObjectUtils.GetGameObject(obj)?.Transform;
        _originalParent = _holdingTarget?.Parent;
        _holdingTarget?.SetParent(Transform);
        if (resetHoldingTransform) _holdingTarget?.ResetToIdentity();
        IsHolding = true;
        RefreshPlaceholder();
    }

    public void Release()
    {
        if (_holdingTarget.Exists() && _holdingTarget.Parent == Transform) _holdingTarget.SetParent(_originalParent.OrNull());
        (_holdingTarget, _originalParent) = (null, null);
        IsHolding = false;
        RefreshPlaceholder();
    }

    protected override void OnCreated() => RefreshPlaceholder();

    protected override void OnRectSizeChanged() => OnSizeChanged?.Invoke(this, Transform);

    private void RefreshPlaceholder() => placeholderChild?.Active = !IsHolding;
}
