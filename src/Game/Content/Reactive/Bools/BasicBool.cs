namespace GameFrameworkV1;

public sealed class BasicBool(bool value = false) : StoredBool(value), IBoolWithSet
{
    public void SetValue(bool b) => Store(b);
}
