/*
 * Goes through the authored content and complains about rewards that couldn't be given, opened or
 * shown. Check first has CheckChests compare the chests themselves, then collects the chest types
 * that shop items open, and finally tests each reward against that set and against GameConfig.
 */
using Engine;
using Shop;

/// <summary>Checks that the game can give everything that it promises, and that all of it has a name and a picture.</summary>
public sealed class RewardsAreGiven : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        CheckChests(content);
        // Needed in full before the loop, since a shop item may come after the reward that relies
        // on it. Shop items without a chest drop out at OfType.
        HashSet<ChestType> opened = [.. content.Things.Select(static thing => (thing.Thing as ShopItemChestCSO)?.Chest).OfType<ChestCSO>()
            .Select(static chest => chest.ChestType)];
        foreach (AuthoredThing thing in content.Things)
        {
            // Templates and things that are no reward become None and are skipped.
            RewardType type = thing.Thing switch
            {
                RewardCSO { IsTemplate: false } reward => reward.type,
                RewardValue reward => reward.Type,
                _ => RewardType.None,
            };
            if (type == RewardType.None) continue;
            // The branches exclude one another, so a reward draws one complaint at most, and a
            // Resource isn't checked for a RewardInfo.
            if (type == RewardType.Resource)
            {
                if (thing.Thing is not RewardCSO reward || !reward.children.Exists(static child => child is RewardCSOExtra_Target))
                    content.Complain(thing, "a <RewardCSOExtra_Target> below it should say of what");
            }
            else if (RewardTypeUtils.IsChest(type) && !RewardTypeUtils.IsInstantOpenChest(type) && !opened.Contains(RewardTypeUtils.GetChestType(type)))
                content.Complain(thing, $"a {type} stays closed: it needs a <ShopItemChestCSO>");
            else if (GameConfig.Instance.GetRewardInfo(type) == null)
                content.Complain(thing, $"{type} gives nothing yet: it has no <RewardInfo> in game/config.xml");
        }
    }

    /// <summary>Each world has one of a kind, and players can read what is in those that they pay for.</summary>
    private static void CheckChests(AuthoredContent content)
    {
        // The first two parts of the path stand for the world: "a/b/c.xml" and "a/b/d/e.xml" both
        // count as "a/b". The first chest of a group passes and each later one is reported.
        foreach (var same in content.Things.Where(static thing => thing.Thing is ChestCSO { IsTemplate: false })
            .GroupBy(static thing => (((ChestCSO)thing.Thing).ChestType, World: string.Join('/', thing.File.Split('/').Take(2)))))
            foreach (AuthoredThing twin in same.Skip(1)) content.Complain(twin, $"there is another chest of the type {same.Key.ChestType}");
        // The panel is sought among the chest's direct children, but the complaint goes to the
        // shop item that sells it.
        foreach (AuthoredThing thing in content.Things)
            if (thing.Thing is ShopItemChestCSO { IsTemplate: false, Chest: { } chest }
                && !chest.children.Exists(static child => child is AChestInfoPanelCSO))
                content.Complain(thing,
                    $"nothing says what is in {chest.Name}: it needs an <InfoPanelCSO_Chest_Card>, or another of these, among its children");
    }
}
