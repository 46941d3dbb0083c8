using Brackwen.MachineFeatureV2.Upgradable;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using Quenlatch.Core;

namespace Brackwen.MachineFeatureV2;

/// <summary>A machine sparkles when it has become better. While it has its first look, those who work on it do.</summary>
public sealed class MachineDisplay3D_FXPlayer_View_UpgradeFXs : View<IMachineData_2025>
{
    private const float EvolveInterval = 1;

    public DesignerEvent? onPlayUpgradeFX, onPlayEvolveFX;
    [Needed] public Transform spawnPoint = null!;

    /// <summary>The shortest time between two upgrades that are seen, in seconds.</summary>
    public float spawningInterval = 0.2f;

    private readonly IntervalLimiter _periodic = new(), _unlockLimiter = new();

    protected override void Follow(IMachineData_2025 data)
    {
        _periodic.Setup(spawningInterval);
        _unlockLimiter.Setup(EvolveInterval);
        Listen(data.UpgradeModule.OnUpgraded, OnUpgraded);
        Listen(data.UpgradeModule.MachineEvolveObject.OnEvolved, OnEvolved);
    }

    protected override void OnUpdate()
    {
        _periodic.Update(FrameTime.Step);
        _unlockLimiter.Update(FrameTime.Step);
    }

    private void OnUpgraded(IMachineUpgradeModule upgradeModule, MachineUpgradableObject upgradable)
    {
        if (_periodic.ShouldContinue())
        {
            if (upgradeModule.MachineEvolveObject.CurrentEvolveIndex > 0)
                FXController.Current?.SpawnUpgradeFX(spawnPoint, spawnPoint.Position, spawnPoint.EulerAngles, human: false);
            else
                foreach (Transform worker in Object.GetInChildren<MachineSkin3DView_Root>()?.workers ?? [])
                    FXController.Current?.SpawnUpgradeFX(worker, worker.Position, spawnPoint.EulerAngles, human: true);
        }
        onPlayUpgradeFX?.Invoke();
    }

    private void OnEvolved()
    {
        if (!_unlockLimiter.ShouldContinue()) return;
        FXController.Current?.SpawnEvolveFX(spawnPoint, spawnPoint.Position, spawnPoint.EulerAngles);
        onPlayEvolveFX?.Invoke();
    }
}

/// <summary>Shows what a machine pays as it pays. What comes too fast is summed up.</summary>
public sealed class MachineDisplay3D_FXPlayer_View_ProcessRewardFX : View<IMachineData_2025>
{
    /// <summary>In seconds.</summary>
    public float minFXInterval = 1;

    public WorldSound? sound;

    private bool _isWaiting;
    private float _waited;
    private double _sum;

    protected override void Follow(IMachineData_2025 data) => Listen(data.ProductionModule.CashGiver.OnGiveCashReward, OnPaid);

    protected override void OnEnabled() => (_isWaiting, _waited, _sum) = (false, 0, 0);

    protected override void OnUpdate()
    {
        if (!_isWaiting) return;
        _waited += FrameTime.Step;
        if (_waited <= minFXInterval) return;
        (_isWaiting, _waited) = (false, 0);
        if (_sum > 0) Show(_sum);
    }

    private void OnPaid(MachineProcessCashGiver giver, double gold)
    {
        if (gold <= 0) return;
        _sum += gold;
        if (!_isWaiting) Show(_sum);
    }

    private void Show(double gold)
    {
        (_isWaiting, _sum) = (true, 0);
        FXController.Current?.SpawnCashFXIfVisible(Transform.Position, gold, null);
        sound.OrNull()?.Strike();
    }
}

/// <summary>How a machine feels about its income, for as long as somebody asks.</summary>
public sealed class MachineDisplay3D_EmojiHandler
{
    private readonly BasicBool _shouldShowEmoji = new();

    public CallbackList<MachineDisplay3D_EmojiHandler> OnEmojiIconChanged { get; set; } = new();

    public IBool ShouldShowEmoji => _shouldShowEmoji;
    public Sprite? Sprite_EmojiIcon { get; private set; }

    public void RequestShow(EmojiConfig.Type type) => Show(EmojiConfig.Instance?.GetRandomEmoji(type), true);

    public void RequestHide() => Show(null, false);

    private void Show(Sprite? emoji, bool isShown)
    {
        Sprite_EmojiIcon = emoji;
        OnEmojiIconChanged.Invoke(this);
        _shouldShowEmoji.SetValue(isShown);
    }
}

public sealed class MachineDisplay3D_EmojiHandler_View : View<MachineDisplay3D_EmojiHandler>
{
    public bool ShouldShowEmoji => Sprite_EmojiIcon != null;
    public Sprite? Sprite_EmojiIcon => Data?.Sprite_EmojiIcon;

    protected override void Follow(MachineDisplay3D_EmojiHandler data) => Listen(data.OnEmojiIconChanged, TriggerChanged_Dynamic);
}

/// <summary>Tells that a whole line stands still because nobody buys what it makes.</summary>
public sealed class MachineHeldUpView : View<IMachineData_2025>
{
    public bool IsHeldUp => Data?.LacksCustomers() == true;

    protected override void Follow(IMachineData_2025 data)
    {
        Listen(data.ProductionModule.ProcessRunner.OnIsWorkingChanged, TriggerChanged_Dynamic);
        Listen(data.AssociationModule.World?.OrderManager.ListModule.OnActiveOrderListChanged, TriggerChanged_Dynamic);
    }
}
