using Engine;

namespace Varrow;

/// <summary>Holds plain values for bindings.</summary>
public sealed class PrimitiveDataProvider : ADataProvider
{
    public int anInt;
    public float aFloat;
    public double aDouble;
    public bool aBool;
    public Vector2 vector2;
    public Vector3 vector3;
    public Vector4 vector4;
    public int securedInt;
    public long securedLong;
    public double securedDouble;
    public string aString = "";
    public char aChar;

    /// <summary>Tells that a value was written.</summary>
    public void TriggerChanged() => TriggerChanged(DataBinder.FlagAll);
}
