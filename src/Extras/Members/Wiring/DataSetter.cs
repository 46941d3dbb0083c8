using Engine;
using KZRA.Core.Reflection;

namespace OstrelExtra.DataArchitecture;

/// <summary>Copies values out of a data holder, again whenever it announces a change that concerns them.</summary>
public sealed class DataSetter : SceneComponent
{
    public bool setOnEnable = true;
    public EngineObject? dataSource;

    /// <summary>The holder's channels that concern these values, a bit each.</summary>
    public int listenChannels = 1;

    public List<SetRule> setRules = [];

    /// <summary>Lets all setters on the object and below it write.</summary>
    public static void UpdateChildrenSetters(Transform t, bool includeInactive)
    {
        foreach (DataSetter setter in t.Object.GetAllInChildren<DataSetter>(includeInactive)) setter.Set();
    }

    public void Set()
    {
        if (!dataSource.Exists()) return;
        foreach (SetRule rule in setRules) rule.Set(dataSource);
    }

    /// <summary>Sets the data on events that hand something over.</summary>
    public void Set_(object? o) => Set();

    protected override void OnEnabled()
    {
        if (dataSource is IDataHolder holder)
        {
            holder.OnDataChanged += OnDataChanged;
            this.EndWith(() => holder.OnDataChanged -= OnDataChanged);
        }
        if (setOnEnable) Set();
    }

    private void OnDataChanged(int channels)
    {
        if ((channels & listenChannels) != 0) Set();
    }

    public sealed class SetRule
    {
        /// <summary>The way from the data source to what is read.</summary>
        public string getPath = "";

        public Converter converter = new(Converter.Type.None);
        public ReflectionTarget? setTarget;

        internal void Set(EngineObject source) =>
            setTarget?.Value = converter.Convert(ReflectionChain.GetOrCreate(source, getPath).GetFinalValue(source));
    }
}
