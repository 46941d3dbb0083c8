using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using BrackwenTreeSystem;
using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Core.Poolings;
using KZRA.Supports.AssetSupply;
using Varrow;

namespace Brackwen.MachineFeatureV2;

/// <summary>A place for a machine on the ground, and what the player can do there.</summary>
public sealed class MachineSlotDisplay3DView : View<IMachineSlot>, ISheetDataProvider
{
    /// <summary>Shows the machine that stands here.</summary>
    public IView? machineView;

    /// <summary>A tap opens the sheet of the machine.</summary>
    public SheetTriggerBox? tapped;

    private IMachineData_2025? _machine;

    public IMachineData_2025? Machine => Data?.AssociationModule.Machine;

    /// <summary>The place is open.</summary>
    public bool ShouldShowGround => Data?.UnlockModule.IsUnlocked.Value ?? false;

    /// <summary>Only money can keep the player from buying the machine.</summary>
    public bool ShouldShowBubble => ShouldShowGround && Machine is { UnlockModule: { IsUnlocked.Value: false, UnlockCondition.IsMet.Value: true } };

    public bool CanBuy => ShouldShowBubble && Machine!.UnlockModule.Unlockable.Value;

    public bool IsMachineUnlocked => Machine?.UnlockModule.IsUnlocked.Value ?? false;

    /// <summary>The next machine comes here.</summary>
    public bool ShouldShowFoundation => ShouldShowGround && !IsMachineUnlocked;

    /// <summary>The place waits for the machine before it.</summary>
    public bool ShouldShowStakes => Machine != null && !ShouldShowGround;

    public Sprite? Picture => Machine?.DisplayModule.AllSkins.FirstOrDefault()?.Icon;

    public string Title => Machine?.DisplayModule.DisplayName ?? "";

    public double Price => Machine?.UnlockModule.UnlockCost_Cash.Value ?? 0;

    /// <summary>Which of its group the machine is, from 0; -1 outside a group.</summary>
    public int SlotIndex => Machine?.AssociationModule.IndexInGroup ?? -1;

    ISheetDataProvider ISheetDataProvider.FinalProvider => this;

    ISheetData? ISheetDataProvider.SheetData => Machine?.DisplayModule.DisplayUI.MachineSheetData;

    public void OpenSheet()
    {
        if (Machine != null) SheetController.Instance?.Show(Machine.DisplayModule.DisplayUI.MachineSheetData);
    }

    public void Buy()
    {
        if (CanBuy) Machine!.UnlockModule.SpendabledConsumer.TrySpend();
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data != null) ShowMachine(Data.AssociationModule);
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        Follow(_machine, false);
        _machine = null;
        machineView.OrNull()?.TearDown();
        tapped.OrNull()?.SwitchProvider(null);
    }

    protected override void Follow(IMachineSlot data, bool follow)
    {
        if (follow)
        {
            data.AssociationModule.OnMachineChanged += ShowMachine;
            data.UnlockModule.IsUnlocked.OnValueChanged += OnChanged;
        }
        else
        {
            data.AssociationModule.OnMachineChanged -= ShowMachine;
            data.UnlockModule.IsUnlocked.OnValueChanged -= OnChanged;
        }
    }

    private void ShowMachine(IMachineSlotAssociationModule place)
    {
        Follow(_machine, false);
        _machine = place.Machine;
        Follow(_machine, true);
        machineView.OrNull()?.SetupGeneric(_machine);
        tapped.OrNull()?.SwitchProvider(_machine == null ? null : this);
        TriggerChanged_Dynamic();
    }

    private void Follow(IMachineData_2025? machine, bool follow)
    {
        if (machine == null) return;
        if (follow)
        {
            machine.UnlockModule.IsUnlocked.OnValueChanged += OnChanged;
            machine.UnlockModule.Unlockable.OnValueChanged += OnChanged;
            machine.UnlockModule.UnlockCondition.IsMet.OnValueChanged += OnChanged;
        }
        else
        {
            machine.UnlockModule.IsUnlocked.OnValueChanged -= OnChanged;
            machine.UnlockModule.Unlockable.OnValueChanged -= OnChanged;
            machine.UnlockModule.UnlockCondition.IsMet.OnValueChanged -= OnChanged;
        }
    }

    private void OnChanged(IBool changed) => TriggerChanged_Dynamic();
}

/// <summary>Shows an unlocked machine in its present look. The copy of the look stands below this.</summary>
public sealed class MachineDisplay3DView_Root : View<IMachineData_2025>
{
    private const float SquashSeconds = 0.15f, SpringSeconds = 0.5f, SquashedSize = 0.8f, FirstSize = 0.6f, LandingSize = 1.14f;

    /// <summary>How a machine comes that has just been bought.</summary>
    public MachineArrival? arrival;

    private MachineSkin3DView_Root? _skin;
    private MachineArrival? _arrival;

    public IMachineData_2025? MachineData => Data;

    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data != null) ShowSkin();
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        RemoveSkin();
        if (_arrival.Exists()) _arrival.Object.Destroy();
    }

    protected override void Follow(IMachineData_2025 data, bool follow)
    {
        if (follow)
        {
            data.DisplayModule.OnCurrentSkinChanged += OnSkinChanged;
            data.UnlockModule.IsUnlocked.OnValueChanged += OnUnlockedChanged;
        }
        else
        {
            data.DisplayModule.OnCurrentSkinChanged -= OnSkinChanged;
            data.UnlockModule.IsUnlocked.OnValueChanged -= OnUnlockedChanged;
        }
    }

    private void OnUnlockedChanged(IBool isUnlocked)
    {
        if (!isUnlocked.Value || !arrival.Exists())
        {
            ShowSkin();
            return;
        }
        _arrival = arrival.Clone(Object);
        _arrival.Setup(Data);
        _arrival.OnOpened += () => Spring(LandingSize, Ease.OutElastic);
    }

    /// <summary>The old look ducks, the new one springs up.</summary>
    private void OnSkinChanged(IMachineDisplayModule display)
    {
        if (!_skin.Exists()) return;
        Tweens.Kill(_skin);
        _skin.Transform.TweenScale(SquashedSize, SquashSeconds).Id(_skin).OnCompleted(() => Spring(FirstSize, Ease.OutBack)).Link(_skin.Object);
    }

    private void Spring(float from, Ease ease)
    {
        ShowSkin();
        if (_skin.Exists()) _skin.Transform.TweenScale(1, SpringSeconds).From(Vector3.One * from).Ease(ease).Id(_skin).Link(_skin.Object);
    }

    private void ShowSkin()
    {
        RemoveSkin();
        if (!Data!.UnlockModule.IsUnlocked.Value || Data.DisplayModule.CurrentSkin?.View is not { } template) return;
        _skin = template.Clone(Object);
        _skin.Setup(Data);
        TriggerChanged_Dynamic();
    }

    private void RemoveSkin()
    {
        if (!_skin.Exists()) return;
        _skin.TearDown();
        _skin.Object.Destroy();
        _skin = null;
    }
}

/// <summary>A new machine comes in a crate. The clip of its fall says when that opens, and when all is over.</summary>
public sealed class MachineArrival : View<IMachineData_2025>
{
    public DesignerEvent? landed, opened;

    /// <summary>The machine can stand there now.</summary>
    public event Action? OnOpened;

    public Sprite? Picture => Data?.DisplayModule.CurrentSkin?.Icon;
    public string Title => Data?.DisplayModule.DisplayName ?? "";
    public double Income => Data?.ParametersModule.IncomePerMinute ?? 0;

    public void Land() => landed?.Invoke();

    public void Open()
    {
        OnOpened?.Invoke();
        opened?.Invoke();
    }

    public void Leave() => Object.Destroy();
}

/// <summary>One look of a machine in the world. The machine works while it is there.</summary>
public sealed class MachineSkin3DView_Root : View<IMachineData_2025>
{
    /// <summary>One for each package that it works on at once.</summary>
    public List<IView> threadViews = [];
    public IView? brokerView;

    /// <summary>What turns while the machine works.</summary>
    public List<StateAnimator> movingParts = [];

    /// <summary>Those who work on it.</summary>
    public List<Transform> workers = [];

    /// <summary>They move as authored if it needs this many seconds for a package.</summary>
    public float animBaseDuration = 3;

    /// <summary>0 while it waits for goods, or for room.</summary>
    public float AnimSpeed { get; private set; }

    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data == null) return;
        MachineProcessRunner runner = Data.ProductionModule.ProcessRunner;
        ShowThreads(runner);
        ShowBroker(runner);
        runner.StartRunning();
        SetPace();
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        if (Data == null) return;
        foreach (IView view in threadViews) view.TearDown();
        brokerView.OrNull()?.TearDown();
        Data.ProductionModule.ProcessRunner.StopRunning();
    }

    protected override void Follow(IMachineData_2025 data, bool follow)
    {
        MachineProcessRunner runner = data.ProductionModule.ProcessRunner;
        if (follow)
        {
            runner.OnProcessThreadsListChanged += ShowThreads;
            runner.OnInputBrokerChanged += ShowBroker;
            runner.OnIsWorkingChanged += SetPace;
            data.ParametersModule.ProcessDuration.OnValueChanged += OnDurationChanged;
        }
        else
        {
            runner.OnProcessThreadsListChanged -= ShowThreads;
            runner.OnInputBrokerChanged -= ShowBroker;
            runner.OnIsWorkingChanged -= SetPace;
            data.ParametersModule.ProcessDuration.OnValueChanged -= OnDurationChanged;
        }
    }

    private void ShowThreads(MachineProcessRunner runner)
    {
        for (int i = 0; i < threadViews.Count; i++)
        {
            if (i < runner.ProcessThreads.Count) threadViews[i].SetupGeneric(runner.ProcessThreads[i]);
            else threadViews[i].TearDown();
        }
    }

    private void ShowBroker(MachineProcessRunner runner)
    {
        if (runner.InputBroker is { } broker) brokerView.OrNull()?.SetupGeneric(broker);
        else brokerView.OrNull()?.TearDown();
    }

    private void OnDurationChanged(INumber duration) => SetPace();

    private void SetPace()
    {
        AnimSpeed = Data!.ProductionModule.ProcessRunner.IsWorking
            ? Math.Clamp(animBaseDuration / (float)Data.ParametersModule.ProcessDuration.Value, 0.5f, 2.2f)
            : 0;
        foreach (StateAnimator part in movingParts) part.Speed = AnimSpeed;
        TriggerChanged_Dynamic();
    }
}

/// <summary>Shows a package on its way through a machine. What comes out goes on from there.</summary>
public sealed class MachineProcessThreadView : View<MachineProcessThread>
{
    [Needed] public Transform carrier = null!;
    public Vector3 start, end;

    private SimpleSupplyHandler<IPackage2RootView>? _supply;
    private View? _package;

    protected override void OnSetup()
    {
        base.OnSetup();
        Data?.SetVisible(true);
        ShowPackage();
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        Data?.SetVisible(false);
        RemovePackage();
    }

    protected override void Follow(MachineProcessThread data, bool follow)
    {
        if (follow)
        {
            data.OnNormalizedTimeChanged += OnTimeChanged;
            data.OnWorkingPackageChanged += OnPackageChanged;
            data.OnProduced += OnProduced;
        }
        else
        {
            data.OnNormalizedTimeChanged -= OnTimeChanged;
            data.OnWorkingPackageChanged -= OnPackageChanged;
            data.OnProduced -= OnProduced;
        }
    }

    private void OnPackageChanged(MachineProcessThread thread) => ShowPackage();

    private void OnProduced(MachineProcessThread thread, IPackage2 product) => PackageSights.Leave(product, carrier);

    private void OnTimeChanged(MachineProcessThread thread, bool isReset)
    {
        if (thread.WorkingPackage != null) Move();
    }

    private void ShowPackage()
    {
        RemovePackage();
        if (Data?.WorkingPackage is not { } package) return;
        Move();
        if (package.GetMapping()?.FindTemplateSupply(package.TreeKind?.Type ?? TreeType.None) is { } template)
            _supply = SimpleSupplyHandler<IPackage2RootView>.SupplyNow(template, Show);
    }

    private void Show(IPackage2RootView? supplied)
    {
        if (supplied is not View template) return;
        _package = ObjectPooling.Spawn(template, carrier)!;
        (_package.Transform.LocalPosition, _package.Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        _package.SetupGeneric(Data!.WorkingPackage);
    }

    private void RemovePackage()
    {
        _supply?.Dispose();
        _supply = null;
        if (!_package.Exists()) return;
        _package.TearDown();
        ObjectPooling.DespawnOrDestroy(_package);
        _package = null;
    }

    private void Move()
    {
        carrier.LocalPosition = Vector3.Lerp(start, end, Data!.NormalizedTime);
        Data.ShowProgress(Data.NormalizedTime);
    }
}

/// <summary>A package in a machine: first as it came, then as what it becomes.</summary>
public sealed class PackageAtWorkRootView : AProgressPackage2RootView
{
    [Needed] public SceneObject before = null!;
    [Needed] public SceneObject after = null!;

    public override void ResetVisual() => UpdateVisual();

    protected override void UpdateVisual() => (before.Active, after.Active) = (Progress < 0.5f, Progress >= 0.5f);
}
