namespace Engine;

/// <summary>
/// One thing that must hold for everything authored. Deriving a class is enough: the tests run all rules over all files.
/// </summary>
public abstract class ContentRule
{
    public abstract void Check(AuthoredContent content);

    public static IEnumerable<Type> All => ClassNames.NamesFor(typeof(ContentRule)).SelectMany(name => ClassNames.All(name, typeof(ContentRule))).Distinct();
}
