using Engine;

namespace OstrelExtra.Points;

/// <summary>A point of a measured line that knows its neighbours.</summary>
public abstract class ALinked3DPoint
{
    public int Index { get; set; }
    public Vector3 Pos { get; set; }
    public Vector3 Dir { get; set; }
    public Vector3 Up { get; set; }

    /// <summary>The distance from the point before.</summary>
    public float DeltaDist { get; set; }

    /// <summary>The way from the first point.</summary>
    public float TotalDist { get; set; }

    public ALinked3DPoint? APrev { get; set; }
    public ALinked3DPoint? ANext { get; set; }
}

/// <summary>A point among points of its own kind.</summary>
public abstract class ALinked3DPoint<T> : ALinked3DPoint where T : ALinked3DPoint<T>
{
    public T? Prev { get => APrev as T; set => APrev = value; }
    public T? Next { get => ANext as T; set => ANext = value; }
}
