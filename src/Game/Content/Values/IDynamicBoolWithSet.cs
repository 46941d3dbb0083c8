namespace Interactable;

public interface IDynamicBoolWithSet : IDynamicBool
{
    void SetValue(bool b);
}
