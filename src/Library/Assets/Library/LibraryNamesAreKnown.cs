/*
 * Checks content in two passes: it first gathers the asset ids and load group tags of the
 * libraries, complaining about flaws inside each, and then looks for selectors and tag fields that
 * name something not gathered. The sets are shared, so a name is known whichever library holds it.
 * Gathering must be finished first, since a value may name what a later library holds.
 */
using Engine;

namespace Qxv.AssetManager;

/// <summary>What content names of the asset library must be in there: assets by id, load groups by tag.</summary>
public sealed class LibraryNamesAreKnown : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        HashSet<string> ids = [], tags = [];
        foreach (AuthoredThing thing in content.Things)
            if (thing.Thing is AssetManager library) CheckLibrary(content, thing, library, ids, tags);
        foreach (AuthoredValue value in content.Values)
        {
            // Empty ids pass, which covers selectors that carry their own asset, since those have
            // no id.
            if (value.Value is AssetSelector { ID.Length: > 0 } selector && !ids.Contains(selector.ID))
                content.Unknown(value.Owner, "asset in the library called", selector.ID, ids);
            if (value.Has<TagAttribute>() && value.Value is string { Length: > 0 } tag && !tags.Contains(tag))
                content.Unknown(value.Owner, "load group", tag, tags);
        }
    }

    private static void CheckLibrary(AuthoredContent content, AuthoredThing thing, AssetManager library, HashSet<string> ids,
        HashSet<string> tags)
    {
        foreach (AssetEntry entry in library.groups.SelectMany(group => group.entries))
        {
            // AssetManager.Initialize fills its dictionary with Add, which throws on a second
            // entry with the same id.
            if (!ids.Add(entry.ID)) content.Complain(thing, $"several assets have the id \"{entry.ID}\"");
            if (!entry.Addressable && !entry.source.Exists()) content.Complain(thing, $"\"{entry.ID}\" needs source or reference");
        }
        foreach (AssetVariant variant in library.variants)
        {
            // AssetVariant.Get falls back to index 0, which an empty list does not have.
            if (variant.variants.Count == 0) content.Complain(thing, $"\"{variant.ID}\" needs at least one asset");
            if (!variant.ID.EndsWith(AssetVariant.Ending)) content.Complain(thing, $"\"{variant.ID}\" must end with {AssetVariant.Ending}");
            foreach (string id in variant.variants.Where(id => !ids.Contains(id)))
                content.Unknown(thing, "asset in the library called", id, ids);
        }
        // Added only after the loop, so a variant's targets are not checked against the variant
        // ids of its own library.
        ids.UnionWith(library.variants.Select(variant => variant.ID));
        foreach (AssetManager.LoadGroup group in library.loadGroups)
        {
            if (!Tags.Names.Contains(group.tag)) content.Unknown(thing, "tag", group.tag, Tags.Names);
            // AssetManager takes the first group with a tag, so a second one could not be reached
            // by it.
            if (!tags.Add(group.tag)) content.Complain(thing, $"several load groups have the tag \"{group.tag}\"");
        }
    }
}
