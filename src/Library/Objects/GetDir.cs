namespace KZRA.Core;

/// <summary>Where a component is looked for.</summary>
public enum GetDir
{
    Self,
    /// <summary>Looks on the object and all below it.</summary>
    Child,
    /// <summary>Looks on the object and all above it.</summary>
    Parent,
}
