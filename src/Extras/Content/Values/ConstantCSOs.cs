namespace OstrelExtra.Composition;

public sealed class ConstantBoolCSO : BoolCSO
{
    public bool value;

    public override bool Value => value;
}

public sealed class ConstantIntCSO : IntCSO
{
    public int value;

    public override int Value => value;
}

public sealed class ConstantStringCSO : StringCSO
{
    public string value = "";

    public override string Value => value;
}
