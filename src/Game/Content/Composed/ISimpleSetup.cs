namespace OstrelExtra.Composition;

/// <summary>Something that works only from its set-up to its tear-down.</summary>
public interface ISimpleSetup
{
    void Setup();
    void TearDown();
}
