using Brackwen.FactoryZoneFeature;
using Brackwen.MachineFeature_Old;
using Brackwen.MachineFeatureV2;
using Brackwen.OrderFeature;
using Brackwen.PackageFeature;
using Brackwen.PrestigeFeature;
using Brackwen.UnitMappingFeature;
using BrackwenTreeSystem;
using DynamicBonuses;
using Engine;
using Items;
using OstrelExtra.Composition;
using OstrelExtra.Pathing;
using SupervisorV2;
using Varrow;
using Varrow.Idle;

namespace GameFrameworkV1;

/// <summary>What can't be seen in one thing alone: names that tell those of a list apart, and values that need each other.</summary>
public sealed class ContentsFitTogether : ContentRule
{
    private static readonly Demand[] Demands =
    [
        // Whoever looks for one of them would find only the first, and reports would count two as one.
        Unique<ComposedSO, ComposedSO>("id", static whole => whole.children.OfType<ComposedSO>().Where(static part => part.ID.Length > 0),
            static part => part.ID),
        Unique<Universe, World>("codeName", static universe => universe.worlds, static world => world.codeName),
        Unique<Universe, World>("analyticsName", static universe => universe.worlds, static world => world.analyticsName),
        Unique<ContentBag, Prestige>("index", static world => world.Contents.OfType<Prestige>(), static level => level.index),
        Unique<ContentBag, Supervisor>("id", static world => world.Contents.OfType<Supervisor>(), static person => person.id),
        Unique<ContentBag, Supervisor>("order", static world => world.Contents.OfType<Supervisor>(), static person => person.order),
        Unique<ContentBag, Supervisor>("customMappingName", static world => world.Contents.OfType<Supervisor>(),
            static person => person.metaModuleConfig.customMappingName),
        Unique<ContentBag, Supervisor>("analyticsName", static world => world.Contents.OfType<Supervisor>(),
            static person => person.dispatchModuleConfig.analyticsName),
        Unique<ContentBag, SupervisorBehavior_MachineEffect>("machine", static world => world.Contents.OfType<SupervisorBehavior_MachineEffect>(),
            static work => work.machine),
        Unique<ContentBag, TutorialStep>("analyticsName", static world => world.Contents.OfType<TutorialStep>(), static lesson => lesson.analyticsName),
        Unique<ContentBag, TutorialStep>("order", static world => world.Contents.OfType<TutorialStep>()
            .Where(static lesson => lesson.shouldExcludeFromManager), static lesson => lesson.order),
        Unique<GameConfig, GameConfig.RewardInfo>("type", static looks => looks.RewardInfos, static info => info.type),
        Unique<BlueprintManager, Blueprint>("id", static plans => plans.blueprints, static plan => plan.ID),
        Unique<BlueprintManager, Blueprint>("analyticsName", static plans => plans.blueprints, static plan => plan.analyticsName),
        Unique<Blueprint, ConstructionPartConfig>("id", static plan => plan.parts, static part => part.id),
        Unique<VillageManager, VillageBuilding>("id", static village => village.Buildings, static house => house.ID),
        Unique<ContentBag, ChestCSO>("chestType", static world => world.Contents.OfType<ChestCSO>(), static chest => chest.chestType),
        Unique<ConstructionSite, ConstructionSiteStage>("stageIndex", static site => site.constructionStages, static stage => stage.stageIndex),
        Unique<ItemSystem, ItemConfig>("id", static items => items.configs, static item => item.id),
        Unique<ItemSystem, ItemSet>("id", static items => items.itemSets, static set => set.id),
        Unique<BonusEndpointContainer, BonusEndpoint>("bonusName", static bonuses => bonuses.bonusEndpoints, static bonus => bonus.bonusName),
        Unique<Mission2Manager, Mission2Set>("setID", static missions => missions.missionSets, static set => set.setID),
        Unique<Mission2Set, Mission2>("analyticsID", static set => set.missions, static mission => mission.AnalyticsID),
        Unique<ContentBag, PackageMapping>("accessKey", static world => world.Contents.OfType<PackageMapping>(), static product => product.accessKey),
        Unique<ContentBag, PackageMapping>("legacyId", static world => world.Contents.OfType<PackageMapping>(), static product => product.legacyId),
        Unique<TreeSystem, TreeKind>("legacyId", static trees => trees.treeKinds, static kind => kind.legacyId),
        Unique<TreeSystem, TreeKind>("type", static trees => trees.treeKinds, static kind => kind.type),
        Unique<TreeSystem, TreeKind>("mappingName", static trees => trees.treeKinds, static kind => kind.mappingName),
        Unique<ContentBag, MachineDataCSO>("localDevID", static world => world.Contents.OfType<MachineDataCSO>(),
            static machine => machine.infoModuleConfig.localDevID),
        Unique<ContentBag, MachineDataCSO>("machineType", static world => world.Contents.OfType<MachineDataCSO>()
            .Where(static machine => machine.infoModuleConfig.machineType != MachineType.None), static machine => machine.infoModuleConfig.machineType),
        Unique<ContentBag, MachineDataCSO>("place and minPrestigeIndexRequired", static world => world.Contents.OfType<MachineDataCSO>(),
            static machine => (machine.place, machine.unlockModuleConfig.minPrestigeIndexRequired)),
        Unique<ContentBag, MachineSlotLine>("order", static world => world.Contents.OfType<MachineSlotLine>(), static line => line.order),
        Unique<Inventory, Inventory.Product>("id", static store => store.Products, static product => product.id),
        Unique<Order2GeneratorSupport_ProductConfig, Order2GeneratorSupport_ProductConfig.DifficultyConfig>(
            "difficulty", static orders => orders.difficultyConfigs, static config => config.difficulty),

        Must<World>("offlineFactor must be a part of 1", static world => world.offlineFactor is >= 0 and <= 1),
        Must<World>("offlineDurationMin must be below offlineDurationMax", static world => world.offlineDurationMin < world.offlineDurationMax),
        Must<ContentBag>("the indexes of its factory levels must go up by 1 from 0 on",
            static world => world.Contents.OfType<Prestige>().Select(static level => level.index).Order().Index()
                .All(static level => level.Index == level.Item)),
        Must<ContentBag>("its machines need a MachineSystem",
            static world => !world.Contents.OfType<MachineDataCSO>().Any() || world.Contents.OfType<MachineSystem>().Any()),
        Must<PowerUp>("one duration must fit into maxAccDuration", static boost => boost.maxAccDuration < 0 || boost.duration <= boost.maxAccDuration),
        Must<CIAPTargetProduct>("productID is none of the store's", static sold => Inventory.Instance.Find(sold.productID) != null),
        Must<PackageMapping>("nothing says how it looks", static product => product.defaultTemplateSupply.EntryId.Length > 0 || product.mappings.Count > 0),
        Must<FactoryZonePrefabRoot>("its object needs a UnitTargetingSetMono: nothing comes to its place",
            static ground => ground.Get<IUnitTargetingSet>() != null),
        new(typeof(OWNodeGroup), static roads => FindDeadEnd((OWNodeGroup)roads)),
    ];

    public override void Check(AuthoredContent content)
    {
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is AuthoredAsset { IsTemplate: true }) continue;
            foreach (Demand demand in Demands)
                if (demand.Of.IsInstanceOfType(thing.Thing) && demand.FindFault(thing.Thing) is { } fault) content.Complain(thing.AtUse, fault);
        }
    }

    /// <summary>On a round trip, vehicles must come back from everywhere; a road that only passes by has two ends.</summary>
    private static string? FindDeadEnd(OWNodeGroup roads)
    {
        ILookup<bool, (OWNode From, OWNode To)> ways = roads.Segments.ToLookup(static way => OWNodeUtils.FindPath(way.To, way.From, null));
        return ways[true].Any() && ways[false].Any() ? $"no road leads back to {ways[false].First().From.Name} from {ways[false].First().To.Name}" : null;
    }

    private static Demand Must<T>(string text, Func<T, bool> isMet) => new(typeof(T), thing => isMet((T)thing) ? null : text);

    private static Demand Unique<T, TListed>(string what, Func<T, IEnumerable<TListed>> list, Func<TListed, object> key) => new(typeof(T), thing =>
        list((T)thing).GroupBy(key).FirstOrDefault(static same => same.Count() > 1) is { } twins
            ? $"{string.Join(", ", twins)} have the same {what} \"{twins.Key}\"" : null);

    /// <param name="FindFault">Null if all is well.</param>
    private sealed record Demand(Type Of, Func<object, string?> FindFault);
}
