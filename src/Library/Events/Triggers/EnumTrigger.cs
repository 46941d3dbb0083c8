using Engine;
using KZRA.Core.Reflection;

namespace OstrelExtra;

/// <summary>Changes the look of its object with a value, such as the kind of a chest.</summary>
public sealed class EnumTrigger : SceneComponent
{
    public enum Modes
    {
        /// <summary>Writes true into the target of the value, false into all others.</summary>
        SetBool = 0,
        /// <summary>Writes the object of the value into its target.</summary>
        SetObj = 1,
        /// <summary>Raises the event of the value.</summary>
        TriggerOnMeet = 100,
        /// <summary>Switches on the object of the value and all others off.</summary>
        ObjActive = 200,
    }

    public bool triggerOnEnable;

    /// <summary>Goes back to the start value whenever it is enabled.</summary>
    public bool resetOnEnable;
    public Modes mode;
    public DesignerEvent<int> onEnum = new();
    public int startValue;
    public List<Entry> entries = [];

    private int? _lastSetValue;

    public int LastSetValue { get => _lastSetValue ?? startValue; set => _lastSetValue = value; }

    public void SetEnum_Int(int value)
    {
        LastSetValue = value;
        Trigger();
    }

    /// <param name="value">A number or a value of an enumeration.</param>
    public void SetEnum_Object(object value) => SetEnum_Int(Convert.ToInt32(value));

    public void Trigger()
    {
        onEnum.Invoke(LastSetValue);
        foreach (Entry entry in entries) entry.Show(mode, entry.value == LastSetValue);
    }

    protected override void OnEnabled()
    {
        if (resetOnEnable) SetEnum_Int(startValue);
        if (triggerOnEnable) Trigger();
    }

    public sealed class Entry
    {
        public int value;

        /// <summary>The member into which <see cref="obj"/> is written.</summary>
        public ReflectionTarget? target;
        public EngineObject? obj;
        public DesignerEvent onMeet = new();

        internal void Show(Modes mode, bool isMet)
        {
            if (mode == Modes.SetBool) target?.Value = isMet;
            else if (mode == Modes.ObjActive) ObjectUtils.TrySwitch(obj, isMet);
            else if (isMet && mode == Modes.SetObj) target?.Value = obj;
            else if (isMet && mode == Modes.TriggerOnMeet) onMeet.Invoke();
        }
    }
}
