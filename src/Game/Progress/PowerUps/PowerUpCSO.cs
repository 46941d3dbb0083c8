using Engine;
using IAAConfig;
using KZRA.Core.MVC;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace PowerUp_2024
{
    public enum PowerUpCSOType
    {
        Flashsale = 1,
        X2Speed = 10,
        X4Speed = 20,
        X2OrderCoin = 30,
        X4OrderCoin = 40,
    }

    /// <summary>
    /// Help that lasts some minutes. What stands below it says where its time comes from; whoever wants to be helped follows its
    /// player.
    /// </summary>
    public class PowerUpCSO : ComposedSO
    {
        [Needed] public PowerUpPlayerCSO powerUpPlayer = null!;
        public PowerUpCSOType type;
        public PowerUpLastPurchaseSourceRememberCSO? purchaseRemember;

        public PowerUpPlayerCSO PowerUpPlayer => powerUpPlayer;

        public PowerUpCSOType Type => type;

        public PowerUpLastPurchaseSourceRememberCSO? PurchaseRemember => purchaseRemember;
    }

    public sealed class FlashsaleCSO : PowerUpCSO;

    public sealed class X2SpeedCSO : PowerUpCSO;

    public sealed class X4SpeedCSO : PowerUpCSO;

    /// <summary>The seconds that one piece of help lasts.</summary>
    public sealed class PowerUpDurationCSO : DoubleCSO
    {
        private const string BaseDurationName = "base_duration";

        /// <summary>Knows the written seconds as <c>base_duration</c>.</summary>
        public FormulaCalculatorCSO? durationFormulaCalculator;

        /// <summary>Lets the makers change the seconds from afar.</summary>
        public IAAConfigInterceptorSO? iaaInterceptor_BaseDuration;

        public double baseDuration;

        [Reset] private double _value;

        public override double Value => _value;

        public double BaseDuration => iaaInterceptor_BaseDuration?.InterceptValue(baseDuration) ?? baseDuration;

        public double CalculatedDuration =>
            durationFormulaCalculator?.Calculate_WithUserInputVariable(BaseDurationName, BaseDuration) ?? BaseDuration;

        public void TryRefreshValue()
        {
            double value = CalculatedDuration;
            if (value == _value) return;
            _value = value;
            InvokeValueChanged();
        }

        protected override void DoResume()
        {
            base.DoResume();
            Listen(durationFormulaCalculator?.OnCalculatorChanged, TryRefreshValue);
            Listen(iaaInterceptor_BaseDuration?.InterceptConditionChangedEvent, TryRefreshValue);
            TryRefreshValue();
        }
    }

    /// <summary>Does something whenever a flag turns on or off, such as that of a power-up's player.</summary>
    public abstract class ConditionalSwitcherCSO : ComposedSO
    {
        [Needed] public BoolCSO activateCondition = null!;

        protected abstract void Switch(bool isOn);

        protected override void DoResume()
        {
            base.DoResume();
            Listen(activateCondition, () => Switch(activateCondition.Value));
            Switch(activateCondition.Value);
        }
    }

    /// <summary>Lets a boost of the economy act.</summary>
    public sealed class ConditionalSwitcherCSO_OldPowerUp : ConditionalSwitcherCSO
    {
        [Needed] public PowerUp oldPowerUp = null!;

        protected override void Switch(bool isOn)
        {
            if (oldPowerUp.Activated != isOn) oldPowerUp.SetActivated(isOn);
        }
    }

    /// <summary>Shows the power-up of a kind, of the world where the player is.</summary>
    public sealed class PowerUpCSOInjector : SceneComponent
    {
        [Needed] public View<PowerUpCSO> view = null!;
        public PowerUpCSOType powerUpCSOType;

        /// <summary>Accepts a world without this power-up.</summary>
        public bool allowMissingData;

        protected override void OnEnabled()
        {
            PowerUpCSO? found = World.Shown?.Compositions.Iterate().OfType<PowerUpCSO>()
                .FirstOrDefault(powerUp => powerUp.Type == powerUpCSOType);
            if (found != null) view.Setup(found);
            else if (!allowMissingData) Log.Error($"PowerUpExtraInjector: Failed to inject. Data not found! {powerUpCSOType}", this);
        }

        protected override void OnDisabled() => view.TearDown();
    }
}

namespace OrderFever
{
    public sealed class X2OrderCoinCSO : PowerUp_2024.PowerUpCSO;
}
