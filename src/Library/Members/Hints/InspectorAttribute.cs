namespace KZRA.Core;

/// <summary>Tells a tool that shows fields to people how this one is meant. The running game only keeps the data.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class InspectorAttribute : Attribute
{
    /// <summary>Where a field has several, lower ones are shown first.</summary>
    public int Order { get; set; }
}
