using Varrow;

namespace Brackwen.MachineFeatureV2;

/// <summary>What conditions can watch of a machine.</summary>
public interface IMachineValueTriggerModule
{
    IValueTrigger ValueTrigger { get; }
}
