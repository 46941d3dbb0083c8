/*
 * Tests whether an object or type suits a field, and supplies the colour and wording that go with
 * a mismatch. Both Check overloads end in one search of the type list, and mode changes only how
 * the result is shown, not the result.
 */
using Engine;

namespace KZRA.Core;

/// <summary>The field takes only objects of certain types.</summary>
public class TypeCheckAttribute(params Type[] types) : InspectorAttribute
{
    public enum Mode { Info, Warning, Error }

    public readonly Type[] types = types;
    public Mode mode = Mode.Error;

    public bool Check(object? o) => o != null && Check(o.GetType());

    /// <summary>
    /// One match is enough, and derived classes and implementers pass too. An empty list refuses
    /// everything.
    /// </summary>
    public bool Check(Type? t0) => t0 != null && Array.Exists(types, type => type.IsAssignableFrom(t0));
}

/// <summary>Says so beside the field, too.</summary>
public sealed class TypeCheckWithDrawerAttribute(params Type[] types) : TypeCheckAttribute(types)
{
    public Color GetBadColor() => mode switch
    {
        Mode.Warning => new(1, 0.92156863f, 0.015686275f),
        Mode.Error => Color.Red,
        _ => Color.White,
    };

    public string GetPrefix() => mode switch
    {
        Mode.Info or Mode.Warning => "Target should be of type",
        Mode.Error => "Target must be of type",
        _ => "Type check",
    };
}

/// <summary>The field is filled with a component of the chosen object.</summary>
public sealed class SelectComponentAttribute(Type? typeRequire = null) : InspectorAttribute
{
    public readonly Type? typeRequire = typeRequire;
    public bool showInfoRow = true;
    public bool skipIfNull;

    /// <summary>
    /// Without a required type even null passes. With one, skipIfNull lets through only a real
    /// null, not an object that is there but fails Exists.
    /// </summary>
    public bool MeetTypeRequire(object? o) =>
        typeRequire == null || (o.Exists() ? typeRequire.IsInstanceOfType(o) : o == null && skipIfNull);
}
