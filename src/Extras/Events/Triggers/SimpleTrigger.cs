/*
 * Raises a typed event for each value handed in, with one method per type, so that callers and
 * designers can pick the kind directly. Trigger_Auto picks it from the runtime type instead and
 * calls the same methods. All typed methods end in Raise, which can add the plain event.
 */
using Engine;

namespace OstrelExtra;

/// <summary>Passes on what it gets, each kind of value by an event of its own.</summary>
public sealed class SimpleTrigger : SceneComponent
{
    /// <summary>Raises the plain event after each of the others.</summary>
    public bool triggerDefaultOnAnyValue;

    public DesignerEvent onTrigger = new();
    public DesignerEvent<EngineObject?> onObject = new();
    public DesignerEvent<bool> onBool = new();
    public DesignerEvent<int> onInt = new();
    public DesignerEvent<long> onLong = new();
    public DesignerEvent<string> onString = new();
    public DesignerEvent<float> onFloat = new();
    public DesignerEvent<double> onDouble = new();
    public DesignerEvent<Color> onColor = new();
    public DesignerEvent<Vector2> onVector2 = new();
    public DesignerEvent<Vector3> onVector3 = new();

    public void Trigger() => onTrigger.Invoke();

    /// <summary>The event follows from the value; it is the plain one if no other fits.</summary>
    public void Trigger_Auto(object? o)
    {
        // Type patterns match the boxed type exactly and convert nothing: a boxed 5 raises onInt,
        // never onLong or onFloat.
        switch (o)
        {
            case EngineObject thing: Trigger_Object(thing); break;
            case int number: Trigger_Int(number); break;
            case long number: Trigger_Long(number); break;
            case float number: Trigger_Float(number); break;
            case double number: Trigger_Double(number); break;
            case string text: Trigger_String(text); break;
            case bool flag: Trigger_Bool(flag); break;
            case Color color: Trigger_Color(color); break;
            case Vector3 vector: Trigger_Vector3(vector); break;
            case Vector2 vector: Trigger_Vector2(vector); break;
            // Null lands here as well, since no type pattern matches it, whereas
            // Trigger_Object(null) called directly raises onObject. This branch bypasses Raise, so
            // onTrigger fires once whatever triggerDefaultOnAnyValue says.
            default: Trigger(); break;
        }
    }

    public void Trigger_Object(EngineObject? value) => Raise(onObject, value);
    public void Trigger_Int(int value) => Raise(onInt, value);
    public void Trigger_Long(long value) => Raise(onLong, value);
    public void Trigger_Float(float value) => Raise(onFloat, value);
    public void Trigger_Double(double value) => Raise(onDouble, value);
    public void Trigger_String(string value) => Raise(onString, value);
    public void Trigger_Bool(bool value) => Raise(onBool, value);
    public void Trigger_Color(Color value) => Raise(onColor, value);
    public void Trigger_Vector2(Vector2 value) => Raise(onVector2, value);
    public void Trigger_Vector3(Vector3 value) => Raise(onVector3, value);

    private void Raise<T>(DesignerEvent<T> typed, T value)
    {
        // The typed event comes first, so its listeners have run before those of onTrigger: with
        // the flag set, Trigger_Int(3) raises onInt with 3, then onTrigger.
        typed.Invoke(value);
        if (triggerDefaultOnAnyValue) Trigger();
    }
}
