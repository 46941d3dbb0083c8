using Engine;

namespace Varrow;

/// <summary>The text is the key of a translation.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LocaleKeyAttribute : Attribute;

/// <summary>Every key that content names, and every one that is translated, needs an English text.</summary>
public sealed class TextKeysExist : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        if (Localizer.FindKeys() is not { } keys) return;
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is not LocaleResource translations) continue;
            foreach (string key in translations.Keys.Except(keys)) content.Complain(thing, $"English has no text for \"{key}\"");
        }
        foreach (AuthoredValue value in content.Values)
        {
            if (!value.Has<LocaleKeyAttribute>() || value.Value is not string { Length: > 0 } key) continue;
            if (!keys.Contains(key)) content.Complain(value.Owner, $"there is no text for \"{key}\"");
        }
    }
}
