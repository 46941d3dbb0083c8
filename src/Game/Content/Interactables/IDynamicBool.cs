namespace Interactable;

/// <summary>A flag that others follow.</summary>
public interface IDynamicBool
{
    event Action<IDynamicBool>? OnChanged;
    bool IsTrue { get; }
}

public interface IDynamicBoolWithSet : IDynamicBool
{
    void SetValue(bool b);
}
