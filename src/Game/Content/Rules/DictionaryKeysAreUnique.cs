using Engine;

namespace GameFrameworkV1;

/// <summary>Every setting of a dictionary needs a key of its own.</summary>
public sealed class DictionaryKeysAreUnique : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is not ValueDictionaryCSO dictionary) continue;
            foreach (var same in dictionary.entries.GroupBy(entry => entry.key))
            {
                if (same.Key.Length == 0) content.Complain(thing, "an entry has no key");
                else if (same.Count() > 1) content.Complain(thing, $"several entries have the key \"{same.Key}\"");
            }
        }
    }
}
