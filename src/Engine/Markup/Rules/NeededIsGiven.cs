using System.Reflection;

namespace Engine;

/// <summary>What a class can't do without must be there: a reference that leads somewhere, a text that says something.</summary>
public sealed class NeededIsGiven : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        Dictionary<object, object> holders = new(ReferenceEqualityComparer.Instance);
        foreach (AuthoredValue value in content.Values)
            if (value.Value is not EngineObject) holders[value.Value] = value.Owner.Thing;
        foreach (AuthoredThing thing in content.Things)
        {
            if (IsInTemplate(thing.Thing)) continue;
            foreach (FieldInfo field in AuthoredType.Of(thing.Thing.GetType()).Fields)
            {
                if (field.IsDefined(typeof(NeededAttribute)) && (field.GetValue(thing.Thing) is "" || !field.GetValue(thing.Thing).Exists()))
                    content.Complain(thing.AtUse, $"{thing.Thing.GetType().Name} needs {AuthoredMember.NameOf(field)}");
            }
        }

        // Whoever copies a template gives what it leaves open, also in the plain values that it holds.
        bool IsInTemplate(object thing)
        {
            while (holders.TryGetValue(thing, out object? holder)) thing = holder;
            return thing is AuthoredAsset { IsTemplate: true };
        }
    }
}

/// <summary>Content files must write the field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NeededAttribute : Attribute;
