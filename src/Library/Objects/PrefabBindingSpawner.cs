using Engine;

namespace OstrelExtra;

/// <summary>Shows a copy of whatever template a binding or an event hands over, one at a time.</summary>
public sealed class PrefabBindingSpawner : SceneComponent
{
    /// <summary>The own object if left out.</summary>
    public Transform? parent;

    /// <summary>Places copies by <see cref="transformConfig"/>, not as their template stands.</summary>
    public bool overrideTransform;

    public OverrideTransformConfig transformConfig = new();

    /// <summary>Makes copies as large as the own rectangle allows.</summary>
    public bool scaleRectTransformToFit;

    private SceneObject? _spawned;

    /// <summary>For bindings. Null takes the last copy away.</summary>
    public EngineObject? Template
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            if (value == null) _spawned.OrNull()?.Destroy();
            else Spawn(value);
        }
    }

    /// <param name="template">An object, or a component on it. Without one, the last copy stays.</param>
    public void Spawn(EngineObject? template)
    {
        if (ObjectUtils.GetGameObject(template) is not { } whole) return;
        _spawned.OrNull()?.Destroy();
        _spawned = whole.Clone((parent.OrNull() ?? Transform).Object);
        Transform place = _spawned.Transform;
        if (overrideTransform)
        {
            place.LocalPosition = transformConfig.overrideLocalPosition;
            place.LocalEulerAngles = transformConfig.overrideLocalEulerAngles;
            place.LocalScale = transformConfig.overrideLocalScale;
        }
        if (scaleRectTransformToFit && UiRect is { } room && _spawned.UiRect is { } copy)
            place.LocalScale = Vector3.One * Math.Min(room.Size.X / copy.Size.X, room.Size.Y / copy.Size.Y);
    }

    public sealed class OverrideTransformConfig
    {
        public Vector3 overrideLocalEulerAngles, overrideLocalPosition, overrideLocalScale = Vector3.One;
    }
}
