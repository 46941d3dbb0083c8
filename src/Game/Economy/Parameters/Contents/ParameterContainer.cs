using Engine;
using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>Offers values as parameters.</summary>
public sealed class ParameterContainer : ComposedSO, IParameterContainer
{
    public List<Entry> entries = [];

    private readonly Dictionary<string, IParameter?> _parameters = [];

    public IReadOnlyList<string> Keys => [.. entries.Select(static entry => entry.key)];

    public IParameter? Get(string key)
    {
        if (!_parameters.TryGetValue(key, out IParameter? parameter))
            _parameters[key] = parameter = entries.Find(entry => entry.key == key)?.CreateParameter();
        return parameter;
    }

    public sealed class Entry
    {
        public string key = "";
        [Needed] public ValueCSO value = null!;

        internal IParameter CreateParameter() => value is AParamCSO param ? param.Parameter : new BridgeParameter(key, value);
    }
}
