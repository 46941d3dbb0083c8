/*
 * Puts contents with 500 endpoints and 200 managers into the content folder, starts them without a
 * scene and times one level change at a time. Write makes the markup, Start initializes domain and
 * contents, and Run drives the frames meanwhile and then takes the managers in turn. The files
 * have to be put before the content manager is looked up, as it refers to them by name.
 */
using System.Text;
using Brackwen;
using Engine;
using SupervisorV2;

namespace Bench;

/// <summary>More managers than the whole game will have, each of whom raises a value that others read.</summary>
internal static class ManagerBenchmark
{
    private const int Managers = 200, Endpoints = 500;

    public static void Run()
    {
        Game.GameParts.Register();
        using GameRun run = new();
        ContentFolder.Put("many/bag.xml", "<ContentBag/>");
        ContentFolder.Put("many/universe.xml", """<Universe globalContentId="many/universe"/>""");
        ContentFolder.Put("many/world.xml", """<World globalContentId="many/world"/>""");
        ContentFolder.Put("many/many.xml", Write());
        ContentFolder.Put("many-manager.xml", """
            <GameContentManager><contentGroups>
              <ContentGroup contentBags="@many/bag" world="@many/world"><dataStoragePath><SavePath id="path" pathName="many.dat"/></dataStoragePath></ContentGroup>
            </contentGroups></GameContentManager>
            """);
        GameContentManager contents = Assets.Find<GameContentManager>("many-manager")!;
        Task start = Start(contents);
        for (int i = 0; i < 4; i++) run.Frame(0.1);
        // GetResult blocks this thread, so no frame can run during it; the frames before it give
        // the start its chance to finish. A failed start throws its own exception here.
        start.GetAwaiter().GetResult();

        SupervisorGrowthModule[] all = [.. contents.GetAllAssetContents().OfType<Supervisor>().Select(static manager => manager.GrowthModule)];
        foreach (SupervisorGrowthModule growth in all) growth.Unlockable.SetUnlocked(true);
        int next = 0;
        Measure.Repeat($"a level of one of {Managers} managers, among {Endpoints} values", limit: 0.3, warmUp: 2000, count: 4000, () =>
        {
            SupervisorGrowthModule growth = all[next++ % Managers];
            // Here next is already one further. Manager 0 is met with next at 1, 201 and 401 and
            // gets 0, 1 and 2; after 8 comes 0 again. So a visit sets another level than the visit
            // before, and there is something to recalculate.
            growth.Levelable.SetLevelIndex(next / Managers % 9);
            growth.ForceRecalculateActualLevel();
        });
    }

    private static string Write()
    {
        StringBuilder text = new("<Assets><BonusEndpoint id=\"factor\" isTemplate=\"true\" bonusOperatorType=\"Multiply\">"
            + "<combiner><BonusValueCombine id=\"all\" combineType=\"Product\"><combinedValue><VariableDoubleCSO_Saveless id=\"value\"/></combinedValue></BonusValueCombine></combiner></BonusEndpoint>");
        for (int i = 0; i < Endpoints; i++)
        {
            // A formula per endpoint reads its value, so that a change has a follower to update.
            text.Append($"<Use template=\"factor\" id=\"e{i}\"/>")
                .Append($"<FormulaDoubleCSO id=\"reads{i}\" formula=\"3*x+1\"><entries><Entry id=\"x\" value=\"e{i}.value\"/></entries></FormulaDoubleCSO>");
        }
        for (int i = 0; i < Managers; i++)
        {
            // As 7 and 500 share no factor, the 200 managers reach 200 different endpoints:
            // manager 1 raises e7 and manager 72 raises e4, because 504 % 500 = 4.
            text.Append($"""
                <SupervisorCardResource id="c{i}" globalContentId="many/c{i}"/>
                <SupervisorBehavior_GenericEffect id="w{i}" supervisor="m{i}">
                  <effectConfigs>
                    <SupervisorEffectConfig bonusEndpoint="e{i * 7 % Endpoints}"><valueCalculator mode="Formula" formula="1+0.1*x"/></SupervisorEffectConfig>
                  </effectConfigs>
                </SupervisorBehavior_GenericEffect>
                <Supervisor id="m{i}" globalContentId="many/m{i}">
                  <growthModuleConfig cardResource="c{i}" maxLevelIndex="9"><upgradeSpendableConfig entries="c{i} x+1"/></growthModuleConfig>
                  <behaviorModuleConfig behaviors="w{i}"/>
                </Supervisor>
                """);
        }
        return text.Append("</Assets>").ToString();
    }

    private static async Task Start(GameContentManager contents)
    {
        GameDomain domain = new();
        await domain.InitializeAsync();
        await contents.InitializeAsync(domain,
            new GameServices { gameplayService = new(), broadcastService = new(), updateService = new(), saveLoadService = new() });
        domain.Refresh();
    }
}
