using GameFrameworkV1;

namespace Brackwen.MachineFeatureV2;

/// <summary>The live numbers of a machine. What ends in NoRV leaves out what videos add; what it earns is 0 while it is locked.</summary>
public interface IMachineParametersModule
{
    INumber SpeedMultiplier { get; }

    /// <summary>In seconds.</summary>
    INumber ProcessDuration { get; }
    INumber ProcessDurationPerProduct { get; }
    INumber ProcessDurationWholeLog { get; }

    /// <summary>How many packages it can work on at once.</summary>
    INumber ProcessThreadsCount { get; }
    INumber GainPerLog { get; }

    /// <summary>In coins per second.</summary>
    INumber Earning { get; }
    INumber EarningNoRV { get; }

    /// <summary>The part of it that the machine itself pays out.</summary>
    INumber ProcessEarning { get; }
    INumber ProcessEarningNoRV { get; }

    /// <summary>Makes the value of a package what the machine pays for it.</summary>
    ICalculator ProcessGoldCalculator { get; }
    ICalculator LogValueCalculator { get; }
}
