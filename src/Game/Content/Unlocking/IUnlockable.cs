namespace GameFrameworkV1;

public interface IUnlockable
{
    IBool IsVisible { get; }
    IBool IsAvailable { get; }
    IBool IsUnlocked { get; }
    ICondition AvailableCondition { get; }
    void SetUnlocked(bool value);
}
