namespace GameFrameworkV1;

/// <summary>Where a content works: in the launcher, or in the game.</summary>
public interface IContentFunctioningContext
{
    IDomain Domain { get; }
    IServices Services { get; }
}
