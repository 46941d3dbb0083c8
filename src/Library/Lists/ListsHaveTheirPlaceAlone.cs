using Engine;

namespace SmartSpawner;

/// <summary>What an author has placed where a list comes is gone before anybody sees it.</summary>
public sealed class ListsHaveTheirPlaceAlone : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        foreach (AuthoredThing thing in content.Things)
            if (thing.Thing is CommonSpawnerModule { clearOnInit: true, provideParent: true, parent: { Children.Count: > 0 } place })
                content.Complain(thing, $"the list clears away what stands in {place.Object.Name}: set clearOnInit to \"false\" to keep it");
    }
}
