namespace Engine;

/// <summary>Where an object stands, how it is turned and sized, and who its parent and children are.</summary>
public class Transform : SceneComponent
{
    private readonly List<Transform> _children = [];
    private Vector3 _localPosition, _localScale = Vector3.One;
    private Quaternion _localRotation = Quaternion.Identity;
    private Matrix4 _toWorld;
    private bool _isStale = true;

    public Transform? Parent { get; private set; }

    /// <summary>In sibling order, which in the interface is the order of drawing.</summary>
    public IReadOnlyList<Transform> Children => _children;

    /// <summary>Counts up whenever this or something above it moves.</summary>
    public int Version { get; private set; }

    // Local place

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set => SetLocalPosition(value);
    }

    private protected virtual void SetLocalPosition(Vector3 value) => SetPlaceInParent(value);

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            if (_localRotation.Equals(value)) return;
            _localRotation = value;
            MarkStale();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale.Equals(value)) return;
            _localScale = value;
            MarkStale();
        }
    }

    public Vector3 LocalEulerAngles { get => LocalRotation.EulerAngles; set => LocalRotation = Quaternion.Euler(value); }

    public Matrix4 LocalMatrix => Matrix4.Place(_localPosition, _localRotation, _localScale);

    // World place

    public Matrix4 ToWorld
    {
        get
        {
            if (!_isStale) return _toWorld;
            _toWorld = Parent == null ? LocalMatrix : Parent.ToWorld * LocalMatrix;
            _isStale = false;
            return _toWorld;
        }
    }

    public Matrix4 FromWorld => ToWorld.Inverse;

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = Parent == null ? value : Parent.FromWorld.Point(value);
    }

    public Quaternion Rotation
    {
        get => Parent == null ? _localRotation : Parent.Rotation * _localRotation;
        set => LocalRotation = Parent == null ? value : Parent.Rotation.Inverse * value;
    }

    public Vector3 EulerAngles { get => Rotation.EulerAngles; set => Rotation = Quaternion.Euler(value); }

    /// <summary>The size in the world; not exact below turned parents with uneven scales.</summary>
    public Vector3 LossyScale => ToWorld.LossyScale;

    public Vector3 Right => Rotation * Vector3.Right;
    public Vector3 Up => Rotation * Vector3.Up;
    public Vector3 Forward { get => Rotation * Vector3.Forward; set => Rotation = Quaternion.LookRotation(value); }

    public void SetPlace(Vector3 position, Quaternion rotation)
    {
        Rotation = rotation;
        Position = position;
    }

    // Mapping: points move, turn and grow; vectors turn and grow; directions only turn.

    public Vector3 PointToWorld(Vector3 local) => ToWorld.Point(local);
    public Vector3 PointFromWorld(Vector3 world) => FromWorld.Point(world);
    public Vector3 VectorToWorld(Vector3 local) => ToWorld.Vector(local);
    public Vector3 VectorFromWorld(Vector3 world) => FromWorld.Vector(world);
    public Vector3 DirectionToWorld(Vector3 local) => Rotation * local;
    public Vector3 DirectionFromWorld(Vector3 world) => Rotation.Inverse * world;

    private protected void MarkStale()
    {
        Version++;
        // Whoever is stale has only stale children.
        if (_isStale) return;
        _isStale = true;
        foreach (Transform child in _children) child.MarkStale();
    }

    private protected void SetPlaceInParent(Vector3 position)
    {
        if (_localPosition.Equals(position)) return;
        _localPosition = position;
        MarkStale();
    }

    // Family

    public int SiblingIndex
    {
        get => Parent != null ? Parent._children.IndexOf(this) : Object.OwnScene?.IndexOf(Object) ?? 0;
        set
        {
            if (Parent == null)
            {
                Object.OwnScene?.MoveRoot(Object, value);
                return;
            }
            if (value == SiblingIndex) return;
            Parent._children.Remove(this);
            Parent._children.Insert(Math.Clamp(value, 0, Parent._children.Count), this);
            Parent.TellChildrenChanged();
        }
    }

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    /// <summary>
    /// Moves below another object, or to the top level of its scene; keeps the place in the world or the one in the parent.
    /// </summary>
    public void SetParent(Transform? parent, bool keepWorldPlace = true)
    {
        if (Object.IsDestroyed || parent == Parent && (parent != null || Object.OwnScene != null)) return;
        for (Transform? above = parent; above != null; above = above.Parent)
            if (above == this) throw new ArgumentException($"{Object.Name} can not stand below itself.");
        Matrix4 place = keepWorldPlace ? ToWorld : default;
        Quaternion rotation = Rotation;
        Scene? scene = Object.Root.OwnScene;

        Transform? former = Detach();
        if (parent != null)
        {
            Object.OwnScene?.RemoveRoot(Object);
            Parent = parent;
            parent._children.Add(this);
        }
        MarkStale();
        if (keepWorldPlace) GoBackTo(place, rotation);
        AfterParentChange();
        // It may wake up there.
        if (parent == null) scene?.AddRoot(Object);
        former?.TellChildrenChanged();
        parent?.TellChildrenChanged();
        Object.RefreshActive();
        TellParentChanged();
    }

    /// <summary>Stands in the world as it did below another parent.</summary>
    private void GoBackTo(in Matrix4 place, Quaternion rotation)
    {
        Rotation = rotation;
        Matrix4 local = Parent == null ? place : Parent.FromWorld * place, unturned = Matrix4.Rotate(LocalRotation.Inverse) * local;
        LocalScale = new(unturned.AxisX.X, unturned.AxisY.Y, unturned.AxisZ.Z);
        LocalPosition = local.Translation;
    }

    private protected virtual void AfterParentChange() { }

    /// <summary>Takes in a new child while a tree is built that no scene shows yet: there is nobody to tell.</summary>
    internal void Adopt(Transform child)
    {
        child.Parent = this;
        _children.Add(child);
        child.MarkStale();
        child.AfterParentChange();
    }

    internal virtual void CopyPlaceFrom(Transform other)
    {
        _localPosition = other._localPosition;
        _localRotation = other._localRotation;
        _localScale = other._localScale;
        MarkStale();
    }

    /// <summary>Takes the object out of its parent's children; answers that parent.</summary>
    internal Transform? Detach()
    {
        Transform? former = Parent;
        former?._children.Remove(this);
        Parent = null;
        return former;
    }

    internal void TellChildrenChanged() => Callbacks.Tell(Object, Callback.ChildrenChanged, static c => c.OnChildrenChanged());

    /// <summary>Everything below hears of it too, since what it found above may be gone.</summary>
    private void TellParentChanged()
    {
        Callbacks.Tell(Object, Callback.ParentChanged, static c => c.OnParentChanged());
        foreach (Transform child in _children.ToArray()) child.TellParentChanged();
    }

    public bool IsBelow(Transform other)
    {
        for (Transform? at = this; at != null; at = at.Parent)
            if (at == other) return true;
        return false;
    }

    /// <summary>The first object below at a path such as <c>body/arm</c>, inactive or not.</summary>
    public Transform? Find(string path)
    {
        int slash = path.IndexOf('/');
        ReadOnlySpan<char> name = slash < 0 ? path : path.AsSpan(0, slash);
        foreach (Transform child in _children)
        {
            if (!name.SequenceEqual(child.Object.Name)) continue;
            if (slash < 0) return child;
            if (child.Find(path[(slash + 1)..]) is { } found) return found;
        }
        return null;
    }
}
