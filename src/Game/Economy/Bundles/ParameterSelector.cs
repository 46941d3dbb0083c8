using Engine;

namespace Varrow.Idle;

/// <summary>Names a parameter of some content.</summary>
public sealed class ParameterSelector
{
    public IParameterContainer? target;
    public string key = "";

    private IParameter? _value;

    public ParameterSelector() { }

    public ParameterSelector(IParameterContainer target, string key) => (this.target, this.key) = (target, key);

    public IParameterContainer? Container => target.OrNull();

    /// <summary>Null if the content has none of that name.</summary>
    public IParameter? Value => _value ??= Container?.Get(key);
}
