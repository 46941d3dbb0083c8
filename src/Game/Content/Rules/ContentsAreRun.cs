using Brackwen;
using Engine;

namespace GameFrameworkV1;

/// <summary>Every content must belong to a bag, and every bag to a group: nothing else ever wakes up.</summary>
public sealed class ContentsAreRun : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        // Scenes for trying things out can run the bags of the game, too.
        ILookup<ContentBag, AbstractContentManager> run = content.Things.Select(thing => thing.Thing).OfType<AbstractContentManager>()
            .SelectMany(manager => manager.contentGroups.SelectMany(group => group.contentBags), (manager, bag) => (manager, bag))
            .ToLookup(static listed => listed.bag, static listed => listed.manager);
        HashSet<AssetContent> known = [];
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is not ContentBag bag) continue;
            if (!run.Contains(bag)) content.Complain(thing, "a bag must stand in a content group: else its contents never wake up");
            if (run[bag].Distinct().Count() < run[bag].Count()) content.Complain(thing, "a bag can stand in only one content group of a manager");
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
