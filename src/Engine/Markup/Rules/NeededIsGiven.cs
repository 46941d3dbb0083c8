using System.Reflection;

namespace Engine;

/// <summary>A reference that its class can't do without must lead somewhere.</summary>
public sealed class NeededIsGiven : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is AuthoredAsset { IsTemplate: true }) continue;
            foreach (FieldInfo field in AuthoredType.Of(thing.Thing.GetType()).Fields)
            {
                if (field.IsDefined(typeof(NeededAttribute)) && !field.GetValue(thing.Thing).Exists())
                    content.Complain(thing, $"{thing.Thing.GetType().Name} needs {AuthoredMember.NameOf(field)}");
            }
        }
    }
}

/// <summary>Content files must write the field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NeededAttribute : Attribute;
