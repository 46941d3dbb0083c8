/*
 * Reports derive from QADebugFunc and carry the marker attribute, by which QADebugGUI finds and
 * creates them. The GUI steps through them with two arrows and runs the selected one with the
 * middle button. Run stores the shown world and then calls DoRun, so a report can rely on World
 * there.
 */
using Brackwen.MachineFeatureV2;
using Engine;
using GameFrameworkV1;
using KZRA.Core.GUIDisposables;
using OstrelExtra.Debugging;
using Upgradable_v2;
using Varrow;
using Varrow.Idle;

namespace BrackwenQA;

/// <summary>Marks a report that testers can ask for.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class QADebugFuncClassAttribute : Attribute;

/// <summary>Writes something about the game to the log.</summary>
public abstract class QADebugFunc
{
    public abstract string DisplayName { get; }

    /// <summary>
    /// Null until Run has found a world, so constructors and DisplayName must not use it.
    /// </summary>
    protected World World { get; private set; } = null!;

    public void Run()
    {
        // Without a shown world the report is skipped silently.
        if (World.Shown is not { } world) return;
        World = world;
        DoRun();
    }

    protected abstract void DoRun();
}

[QADebugFuncClass]
public sealed class QADebugFunc_FactoryOfferData : QADebugFunc
{
    public override string DisplayName => "Print Factory offer rewards";

    protected override void DoRun()
    {
        if (World.FindBeside<FactoryOfferSystem>().FirstOrDefault() is { } system)
            Log.Info("Factory offers: \n" + string.Join('\n', system.offers.Select(Describe)));

        static string Describe(FactoryOffer offer) => $"{offer.Name} ({offer.TargetProduct.Product?.price}) : "
            + string.Join(", ", offer.RewardBundle.Rewards.Select(static reward => reward.PreviewReward));
    }
}

/// <summary>Offers tools for the machine whose sheet is open.</summary>
[QADebugFuncClass]
public sealed class QADebugFunc_MachineSpeeds : QADebugFunc
{
    public override string DisplayName => "Print MachineSpeeds";

    protected override void DoRun()
    {
        // Needs an open sheet that belongs to a machine, and a level provider for its process
        // duration; otherwise only the short message is logged.
        if (SheetController.Instance?.CurrentSheet?.Data is not IMachineSheetData_2025 { Machine: { } machine }
            || machine.UpgradeModule.ProcessDurationUpgradable.Upgradable.LevelProvider is not { } levels)
        {
            Log.Info("Doesnt work now");
            return;
        }
        List<string> lines = [];
        string costs = "";
        // Runs from the top level down because a level object holds the costs of reaching it,
        // while each line shows the costs of going up from there. With a MaxLevelIndex of 2, Lvl 3
        // is written first with nothing after Up=, then Lvl 2 with the costs read at index 2.
        // Inserting at the front puts Lvl 1 first again.
        for (int i = levels.MaxLevelIndex; i >= 0; i--)
        {
            // One of its own: the machine keeps its level.
            using CommonUpgradableLevel level = levels.ProvideLevelObject(i);
            lines.Insert(0, $"Lvl {i + 1}: {level.Value.Value:0.####} | Up={costs}");
            costs = string.Join(';', level.Costs.OfType<IResourceSpendable>().Select(static cost => $"{cost.Resource} ({cost.SpendAmount.Value:0.###})"));
        }
        Log.Info($"{machine} Speed Upgrade Full: \n" + string.Join('\n', lines));
    }
}

/// <summary>Leads from one report to the next.</summary>
[DebugAutoItemGUI("QA", GroupOrder = -9999)]
public sealed class QADebugGUI : DebugItem_GUI.IGUI
{
    /// <summary>
    /// A new report needs the attribute on its own class, the base class and a parameterless
    /// constructor. Sorting by name keeps the order independent of the type search.
    /// </summary>
    private readonly QADebugFunc[] _functions =
    [
        .. TypeCatalog.All.Where(static type => type.IsDefined(typeof(QADebugFuncClassAttribute), inherit: false))
            .Select(System.Activator.CreateInstance).OfType<QADebugFunc>().OrderBy(static function => function.DisplayName, StringComparer.Ordinal),
    ];

    private int _selected;

    public void OnGUI(DebugPanel panel)
    {
        using HorizontalLayout row = new(panel);
        if (panel.Button("<")) OffsetSelectedFunction(-1);
        if (panel.Button(_functions[_selected].DisplayName)) _functions[_selected].Run();
        if (panel.Button(">")) OffsetSelectedFunction(1);
    }

    /// <summary>
    /// Adding the length keeps the remainder from going negative: with 3 reports, one step back
    /// from 0 gives (0 - 1 + 3) % 3 = 2.
    /// </summary>
    private void OffsetSelectedFunction(int offset) => _selected = (_selected + offset + _functions.Length) % _functions.Length;
}
