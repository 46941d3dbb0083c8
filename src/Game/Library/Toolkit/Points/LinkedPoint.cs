using Engine;

namespace OstrelExtra.Points;

/// <summary>A point of a measured line that knows its neighbours.</summary>
public abstract class ALinked3DPoint<T> where T : ALinked3DPoint<T>
{
    public int Index { get; set; }
    public Vector3 Pos { get; set; }
    public Vector3 Dir { get; set; }
    public Vector3 Up { get; set; }

    /// <summary>From the point before.</summary>
    public float DeltaDist { get; set; }

    /// <summary>From the first point.</summary>
    public float TotalDist { get; set; }

    public T? Prev { get; set; }
    public T? Next { get; set; }
}

public sealed class LinkedPoint : ALinked3DPoint<LinkedPoint>;
