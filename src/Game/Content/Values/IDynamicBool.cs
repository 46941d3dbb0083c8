namespace Interactable;

public interface IDynamicBool
{
    event Action<IDynamicBool> OnChanged;
    bool IsTrue { get; }
}
