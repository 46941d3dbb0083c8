namespace GameFrameworkV1;

/// <summary>Stands for what nobody has to unlock.</summary>
public sealed class SimpleUnlockable_AlwaysTrue : IUnlockable
{
    public static readonly IUnlockable Instance = new SimpleUnlockable_AlwaysTrue();

    private SimpleUnlockable_AlwaysTrue() { }

    public IBool IsVisible => ConstantBool.True;

    public IBool IsAvailable => ConstantBool.True;

    public IBool IsUnlocked => ConstantBool.True;

    public ICondition AvailableCondition => ConstantCondition.True;

    public void SetUnlocked(bool value) { }
}
