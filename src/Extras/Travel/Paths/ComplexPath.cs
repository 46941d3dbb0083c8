using Engine;

namespace OstrelExtra.Pathing;

/// <summary>A way through points whose handles bend it.</summary>
public sealed class ComplexPath
{
    [Body] public List<ComplexControlPoint> controlPoints = [];

    /// <summary>Leads from the last point back to the first.</summary>
    public bool loop;
}

public sealed class ComplexControlPoint
{
    [Authored] private Vector3 _position, _prevHandle, _nextHandle;

    public HandleType prevHandleType, nextHandleType;

    public Vector3 Position { get => _position; set => _position = value; }

    /// <summary>Zero without a handle.</summary>
    public Vector3 PrevHandle { get => prevHandleType == HandleType.None ? Vector3.Zero : _prevHandle; set => _prevHandle = value; }

    /// <inheritdoc cref="PrevHandle"/>
    public Vector3 NextHandle { get => nextHandleType == HandleType.None ? Vector3.Zero : _nextHandle; set => _nextHandle = value; }
}

public enum HandleType { None, Free }
