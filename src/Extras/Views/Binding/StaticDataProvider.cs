namespace Varrow;

/// <summary>Lets bindings read static members. It announces no changes.</summary>
public abstract class StaticDataProvider : ADataProvider
{
    public sealed override object? GetData() => null;
}

/// <summary>A class that is known by its name.</summary>
public sealed class ScriptDataProvider : StaticDataProvider
{
    public string type = "";

    public override Type? GetDataType() => KZRA.Core.TypeUtils.GetTypeEasySearch(type);
}
