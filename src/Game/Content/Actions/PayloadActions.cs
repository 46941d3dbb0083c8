using Brackwen.MachineFeatureV2;
using Brackwen.PackageFeature;
using BrackwenTreeSystem;
using Varrow;
using Varrow.Idle;

// What an action can be about: who counts actions asks for one of these, whatever happened.

public interface IRewardAction : IAction
{
    RewardType RewardType { get; }
}

public interface ICurrencyAction : IAction
{
    Currency Currency { get; }
}

public interface IResourceAction : IAction
{
    ResourceType ResourceType { get; }
}

public interface ISupervisorAction : IAction
{
    Supervisor? Supervisor { get; }
}

public interface IMachineAction : IAction
{
    IMachineData_2025 Machine { get; }
}

public interface IPackageAction : IAction
{
    IPackage2? Package { get; }
}

public interface ITreeKindAction : IAction
{
    TreeKind? Tree { get; }
}

public interface IPopupAction : IAction
{
    Popup Popup { get; }
}

public interface ISheetAction : IAction
{
    ISheet Sheet { get; }
}
