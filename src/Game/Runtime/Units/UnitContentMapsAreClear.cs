/*
 * Checks unit ids, locators and maps against each other. It gathers the ids that locators name and
 * those that maps fill, then complains about each id that is missing from either set.
 */
using Engine;

namespace Brackwen.UnitMappingFeature;

/// <summary>Every place has one content, and every content its place.</summary>
public sealed class UnitContentMapsAreClear : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        HashSet<UnitIdSO?> seen = [.. content.Things.Select(static thing => thing.Thing).OfType<UnitLocator>()
            .Select(static place => place.unitId)], filled = [];
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is not UnitContentMap map) continue;
            try
            {
                // Makes the map check its own entries. If it throws, none of its ids count as
                // filled.
                filled.UnionWith(map.GetUnitIdList());
            }
            catch (InvalidOperationException exception)
            {
                content.Complain(thing, exception.Message);
            }
        }
        // A second pass, since an id may come before the map that fills it.
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is not UnitIdSO id) continue;
            if (!seen.Contains(id)) content.Complain(thing, $"no UnitLocator names {id.Name}, so what belongs there is never seen");
            else if (!filled.Contains(id)) content.Complain(thing, $"no map says what stands at {id.Name}");
        }
    }
}
