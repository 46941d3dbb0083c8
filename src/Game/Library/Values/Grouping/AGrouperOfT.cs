/*
 * Keeps the members of a group and listens to each of them. AddChild and RemoveChild tie every
 * entry in the list to one subscription, so the list must change only through them. A member's
 * change goes to InvokeChildChanged in the base class, which decides whether the group tells of
 * it.
 */
using System.Text.RegularExpressions;
using Engine;

namespace OstrelExtra;

public abstract class AGrouper<VType, CType> : AGrouper where CType : AGroupee
{
    private readonly List<CType> _children = [];

    public IReadOnlyList<CType> Children => _children;

    public abstract VType GroupValue { get; }

    public override object? GenericGroupValue => GroupValue;

    /// <summary>Whether a member counts at the moment.</summary>
    protected virtual bool IsChildAggregable(CType c) => aggregateDisabledChild || c.IsOn;

    /// <summary>
    /// Removes through RemoveChild so that subscriptions end too. Members added by hand are lost
    /// unless the search finds them.
    /// </summary>
    public override void ResetChildren()
    {
        while (_children.Count > 0) RemoveChild(_children[^1]);
        foreach (CType? child in InstantChildren()) AddChild(child);
    }

    public override void AddChild(AGroupee? g)
    {
        if (g is not CType child)
        {
            Log.Error($"Mismatch Groupee-Grouper type. Trying to add {g} ({g?.GetType()}) to {this} ({GetType()}) ???", this);
            return;
        }
        // A second entry would bring a second subscription, and one change would be told twice.
        if (_children.Contains(child)) return;
        _children.Add(child);
        child.OnChanged += InvokeChildChanged;
    }

    public override void RemoveChild(AGroupee? g)
    {
        if (g is CType child && _children.Remove(child)) child.OnChanged -= InvokeChildChanged;
    }

    /// <summary>Who should be a member now.</summary>
    private IEnumerable<CType?> InstantChildren()
    {
        List<CType?> found = [];
        if (!skipChildren) found.AddRange((childrenRoot.OrNull() ?? Transform).Object.GetAllInChildren<CType>(includeDisabledChild));
        foreach (Transform place in specificChildren)
        {
            if (childrenInChildren) found.AddRange(place.Object.GetAllInChildren<CType>(includeDisabledChild));
            else found.Add(place.Get<CType>());
        }
        // The pattern may match anywhere in a tag: "gold" also takes "oldgold". Null entries stay
        // and reach AddChild, which logs them.
        if (!string.IsNullOrWhiteSpace(childrenTagRegex))
            found.RemoveAll(child => child != null && !Regex.IsMatch(child.tag, childrenTagRegex));
        return found.Distinct();
    }
}
