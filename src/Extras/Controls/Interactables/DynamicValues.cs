using GameFrameworkV1;

namespace Interactable;

public interface IDynamicBool : IBool
{
    bool IsTrue { get; }
}

public interface IDynamicBoolWithSet : IDynamicBool, IBoolWithSet;

public interface IDynamicNumber : INumber;

public interface IDynamicNumberWithSet : IDynamicNumber, INumberWithSet;

public sealed class DynamicBool(bool isTrue = false) : BasicBool(isTrue), IDynamicBoolWithSet
{
    public bool IsTrue => Value;
}

public sealed class DynamicNumber(double value = 0) : BasicNumber(value), IDynamicNumberWithSet;
