using Engine;

namespace Varrow;

/// <summary>What content says opens as a popup needs a template that shows it.</summary>
public sealed class NamedPopupsHaveTemplates : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        HashSet<Type> shown = [.. content.Things.Select(static thing => thing.Thing).OfType<Popup>().Select(static popup => popup.GetType())];
        foreach (AuthoredValue value in content.Values)
            if (value.Value is NamedType<Popup> { Type: var named } && !shown.Contains(named)) content.Complain(value.Owner, $"{named.Name} has no template");
    }
}
