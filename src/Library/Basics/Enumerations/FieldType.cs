using System.Collections;
using Engine;

namespace OstrelExtra;

/// <summary>The kinds of values that designers choose between.</summary>
public enum FieldType
{
    None = 0,
    Bool = 100,
    Int = 200,
    Long = 210,
    Float = 300,
    Double = 310,
    Color = 400,
    Vector2 = 500,
    Vector3 = 501,
    String = 700,
    EngineObject = 800,
    Array = 1000,
}

public static class FieldTypeExt
{
    // In this order: a text is also a sequence of characters.
    private static readonly (Type Type, FieldType Kind)[] Assignable =
    [
        (typeof(bool), FieldType.Bool),
        (typeof(int), FieldType.Int),
        (typeof(long), FieldType.Long),
        (typeof(float), FieldType.Float),
        (typeof(double), FieldType.Double),
        (typeof(Color), FieldType.Color),
        (typeof(Vector2), FieldType.Vector2),
        (typeof(Vector2Int), FieldType.Vector2),
        (typeof(Vector3), FieldType.Vector3),
        (typeof(Vector3Int), FieldType.Vector3),
        (typeof(string), FieldType.String),
        (typeof(EngineObject), FieldType.EngineObject),
        (typeof(IEnumerable), FieldType.Array),
    ];

    private static readonly (Type Type, FieldType Kind)[] Convertible =
    [
        (typeof(int), FieldType.Int),
        (typeof(long), FieldType.Long),
        (typeof(float), FieldType.Float),
        (typeof(double), FieldType.Double),
        (typeof(Vector2), FieldType.Vector2),
        (typeof(Vector2Int), FieldType.Vector2),
        (typeof(Vector3), FieldType.Vector3),
        (typeof(Vector3Int), FieldType.Vector3),
    ];

    public static FieldType GetMatchingFieldType(Type type)
    {
        foreach ((Type known, FieldType kind) in Assignable)
            if (known.IsAssignableFrom(type)) return kind;
        foreach ((Type known, FieldType kind) in Convertible)
            if (KZRA.Core.ReflectionUtils.HasImplicitConversion(type, known)) return kind;
        return FieldType.None;
    }

    public static bool Matches(this FieldType f, Type type) => f == GetMatchingFieldType(type);
}
