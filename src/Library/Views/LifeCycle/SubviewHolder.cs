/*
 * Reads one property of a view's data by reflection and sets up the view on another object with
 * its value. The owning view calls Construct before each Setup, because Construct resolves the
 * property and the target that Setup and TearDown work with.
 */
using System.Reflection;
using Engine;

namespace Varrow;

/// <summary>Hands a property of a view's data to a view inside it.</summary>
public sealed class SubviewHolder
{
    public string property = "";
    public SceneObject? subview;

    private SceneObject? _parent;
    private PropertyInfo? _taggedProperty;
    private LifeCycleViewDynamic? _subviewDynamic;

    /// <summary>
    /// Clears the earlier result first, then stores property and view only together, so a failed
    /// check leaves both null.
    /// </summary>
    internal void Construct(SceneObject parent, Type dataType)
    {
        (_parent, _taggedProperty, _subviewDynamic) = (parent, null, null);
        if (property.Length == 0 || !subview.Exists())
            Complain("Invalid subview on " + parent.Name);
        else if (LifeCycleViewDynamic.Of(subview) is not { } view)
            Complain("No valid view found on " + subview.Name);
        else if (Members.Property(dataType, property) is not { } found)
            Complain($"No property {property} in {dataType.Name}");
        else
            (_taggedProperty, _subviewDynamic) = (found, view);
    }

    internal void Setup(object? rootData)
    {
        if (_taggedProperty == null || _subviewDynamic == null) Complain($"Invalid subview {property} {subview} {rootData}");
        else if (rootData == null) Complain($"Invalid rootData {property} {subview} {rootData}");
        else _subviewDynamic.Setup(_taggedProperty.GetValue(rootData, BindingFlags.DoNotWrapExceptions, null, null, null));
    }

    internal void TearDown() => _subviewDynamic?.TearDown();

    private void Complain(string text) => Logger.Error<SubviewHolder>(_parent, text);
}
