using Brackwen;
using Engine;

namespace GameFrameworkV1;

/// <summary>Every content must belong to a bag, and every bag to a group: nothing else ever wakes up.</summary>
public sealed class ContentsAreRun : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        List<ContentBag> run =
            [.. content.Things.Select(thing => thing.Thing).OfType<ContentGroup>().SelectMany(group => group.contentBags)];
        HashSet<AssetContent> known = [];
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is not ContentBag bag) continue;
            if (run.Count(listed => listed == bag) != 1)
                content.Complain(thing, "a bag must stand in one content group: else its contents never wake up");
            if (bag.Contents.Any(listed => !known.Add(listed))) content.Complain(thing, "its folder has a bag already");
            foreach (string name in bag.GetUnknownOrder()) content.Complain(thing, $"order names \"{name}\", which holds no contents");
        }
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is AssetContent { IsTemplate: false } listed && !known.Contains(listed))
                content.Complain(thing,
                    $"{listed.Name} belongs to no bag, so it never wakes up: put a <ContentBag/> into its folder or above");
        }
    }
}
