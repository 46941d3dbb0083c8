namespace Engine;

/// <summary>
/// One thing that must hold for everything authored. Deriving a class is enough: the tests run all rules over all files.
/// </summary>
public abstract class ContentRule
{
    public abstract void Check(AuthoredContent content);

    internal static IEnumerable<ContentRule> All => TypeCatalog.All
        .Where(type => type.IsSubclassOf(typeof(ContentRule)) && !type.IsAbstract)
        .Select(type => (ContentRule)Activator.CreateInstance(type)!);
}
