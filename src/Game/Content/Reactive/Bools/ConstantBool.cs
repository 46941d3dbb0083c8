namespace GameFrameworkV1;

public sealed class ConstantBool(bool value) : IBool
{
    public static readonly IBool True = new ConstantBool(true);
    public static readonly IBool False = new ConstantBool(false);

    public event Action? OnValueChanged { add { } remove { } }

    public bool Value => value;

    public void Dispose() { }
}
