using System.Collections;
using Brackwen.MachineFeatureV2;
using Brackwen.MachineFeatureV2.Upgradable;
using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Engine;
using KZRA.Core;
using KZRA.Core.MVC;
using Quenlatch.Core;
using Varrow;

namespace Brackwen.MachineFeature_Old;

/// <summary>
/// An older look of a machine, whose figures do the work themselves: what they carry are the real packages, and what they bring out is the product.
/// They work on one after the other.
/// </summary>
public abstract class MachineGeneration : View<IMachineData_2025>
{
    /// <summary>The progress of a log that was sawn in two, if one half has left already.</summary>
    protected const float HalfLeft = 2;

    private bool _isBusy, _isHeldUp;

    /// <summary>How many seconds one package takes.</summary>
    protected float GetDuration() => (float)Data!.ParametersModule.ProcessDuration.Value;

    /// <summary>1 at the first speed level and 2 at the last; bonuses can bring more.</summary>
    protected float GetSpeedScale()
    {
        MachineUpgradableObject speed = Data!.UpgradeModule.ProcessDurationUpgradable;
        float first = (float)speed.LevelZeroValue, last = (float)speed.LastLevelValue;
        return first == last ? 1 : 1 + (GetDuration() - first) / (last - first);
    }

    /// <summary>Finds the parts of the machine, and everybody's place.</summary>
    protected abstract void Initialize();

    /// <summary>All that happens to one package, until the next may come.</summary>
    /// <param name="package">Some of its work may be done already: its progress counts only what has left the machine.</param>
    protected abstract IEnumerator Work(HandledPackage package);

    protected virtual void UpdateSpeed()
    {
        MachineUpgradableObject speed = Data!.UpgradeModule.ProcessDurationUpgradable;
        Get<SpeedController>()?.SetSpeedLerpAndBase((float)speed.CurrentLevel / speed.MaxLevel, (float)Data.ParametersModule.SpeedMultiplier.Value);
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data == null) return;
        Initialize();
        UpdateSpeed();
        StartRoutine(WorkOnAll());
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        if (Data == null) return;
        StopRoutines();
        CleanUpIncompletedPackages();
        (_isBusy, _isHeldUp) = (false, false);
        Data.ProductionModule.ProcessRunner.TellHowBusy(0, false, 0);
    }

    protected override void Follow(IMachineData_2025 data) => Listen(data.ParametersModule.ProcessDuration, UpdateSpeed);

    protected override void OnUpdate() =>
        Data?.ProductionModule.ProcessRunner.TellHowBusy(_isBusy && !_isHeldUp ? 1 : 0, _isHeldUp, FrameTime.Step);

    /// <summary>Called with the view of a package that comes to be worked on.</summary>
    protected virtual void OnModelShown(View model) { }

    /// <summary>Finds a part of the machine by its tag.</summary>
    public Transform Part(string tag) =>
        Tag.Find(Object, tag)?.Transform ?? throw new InvalidOperationException($"{Object.Name} has no part with the tag \"{tag}\"");

    /// <summary>Comes where the source is, which stays in the machine's storage until all that is made of it has left.</summary>
    /// <param name="isLast">Nothing else is to be seen of the source.</param>
    protected HandledPackage SpawnOutputPackage(HandledPackage source, bool isLast = true)
    {
        if (isLast) source.Hide();
        IMachineProductionModule production = Data!.ProductionModule;
        IPackage2 product = MachinePackagesHelper.ConvertToOutputPackage(
            source.Package, production.ProductionPackageMapping, production.AffectPackageValue ? Data.ParametersModule.LogValueCalculator : null);
        return HandledPackage.Show(product, source.Transform, isHolder: true);
    }

    protected void GiveProcessGold(HandledPackage source) => Data!.ProductionModule.CashGiver.TryGiveCashReward(source.Package.BaseValue);

    /// <summary>Waits for room behind the machine, and leaves a product there.</summary>
    /// <param name="usedUp">What it was made of, unless more comes out of that.</param>
    protected IEnumerator RequestDstStorage(HandledPackage product, HandledPackage? usedUp)
    {
        IMachineProductionModule production = Data!.ProductionModule;
        _isHeldUp = !production.HasRoomForProduct();
        while (!production.HasRoomForProduct()) yield return null;
        _isHeldUp = false;
        IPackage2 made = product.HandOver();
        production.OutputStorage!.AddPackage(made);
        production.HandlePackageOutput(made);
        if (usedUp == null) yield break;
        production.UseUp((ProgressPackage2)usedUp.Package);
        usedUp.Object.Destroy();
        production.HandleProcessComplete();
    }

    /// <summary>Cuts a log into boards, which leave one after the other. What is left after the last cut is a board, too.</summary>
    /// <param name="makeCut">Which one, of how many.</param>
    protected IEnumerator CutIntoBoards(HandledPackage log, Func<int, int, IEnumerator> makeCut)
    {
        int cuts = Math.Max(Data!.ProductionModule.OutputsPerProcess - 1, 1);
        HandledPackage? last = null;
        for (int cut = (int)MathF.Ceiling(log.Progress * cuts - 0.001f); cut < cuts; cut++)
        {
            yield return makeCut(cut, cuts);
            HandledPackage board = SpawnBoard(log, cut, cuts);
            if (cut == cuts - 1) last = SpawnBoard(log, cuts, cuts);
            yield return RequestDstStorage(board, null);
            // Not before: whoever leaves in between would lose the board.
            log.Progress = (cut + 1f) / cuts;
            GiveProcessGold(log);
        }
        yield return RequestDstStorage(last ?? SpawnBoard(log, cuts, cuts), log);
    }

    /// <summary>Reports in every frame which part of the time has passed.</summary>
    protected Routine? Over(float seconds, Action<float> report) => this.ProgressInTime(seconds, part => report(Math.Min(part, 1)));

    /// <summary>Turns a figure to a direction, the shorter way round.</summary>
    protected Routine? RotateWorker(Transform worker, Vector3 forward, float seconds)
    {
        (Quaternion from, Quaternion to) = (worker.Rotation, Quaternion.LookRotation(forward.Flat()));
        return Over(seconds, part => worker.Rotation = Quaternion.Slerp(from, to, part));
    }

    /// <param name="end">1 or -1: of the log.</param>
    protected HandledPackage SpawnHalf(HandledPackage log, int end)
    {
        HandledPackage half = SpawnOutputPackage(log);
        half.Transform.LocalPosition = Vector3.Forward * (end * half.Package.Size.Z / 4);
        half.Transform.LocalScale = new(1, 1, 0.5f);
        return half;
    }

    /// <param name="index">The board's place, counted from above.</param>
    private HandledPackage SpawnBoard(HandledPackage log, int index, int cuts)
    {
        HandledPackage board = SpawnOutputPackage(log, isLast: index == cuts);
        board.Transform.LocalPosition = Vector3.Up * (log.Package.Size.Y * (0.5f - (index + 0.5f) / (cuts + 1)));
        return board;
    }

    private IEnumerator WorkOnAll()
    {
        IMachineProductionModule production = Data!.ProductionModule;
        while (true)
        {
            if (production.MachineStorage.FilledCount == 0) production.CashGiver.ResetCounter();
            if ((production.MachineStorage.Packages.FirstOrDefault() as ProgressPackage2 ?? production.TakeIn()) is { } package)
            {
                _isBusy = true;
                foreach (PackageParticleSystemConfigApplier dust in Object.GetAllInChildren<PackageParticleSystemConfigApplier>(includeInactive: true))
                    dust.ApplyConfig(package);
                yield return Work(HandledPackage.Show(package, Transform, isHolder: false, OnModelShown));
                _isBusy = false;
            }
            else yield return null;
        }
    }

    /// <summary>What was made of packages that still lie in the machine is made again.</summary>
    private void CleanUpIncompletedPackages()
    {
        foreach (HandledPackage package in Object.GetAllInChildren<HandledPackage>(includeInactive: true)) package.Object.Destroy();
    }
}
