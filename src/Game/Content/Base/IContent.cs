namespace GameFrameworkV1;

public interface IContent
{
    IContentFunctioningContext Context { get; }
    void BindContext(IContentFunctioningContext functioningContext);
}

/// <summary>A content that the game makes while it runs.</summary>
public interface IRuntimeContent : IContent
{
    void Destroy();
}

/// <summary>The steps in their order. All contents take one before any takes the next.</summary>
public interface IContentLifecycle
{
    void InitBind();
    void WakeUp();
    void Begin();
    void BeforeRedata();
    void RedataReset();
    void AfterRedata();
    void Stop();
    void Shutdown();
}

/// <summary>Where a content works: in the launcher, or in the game.</summary>
public interface IContentFunctioningContext
{
    IDomain Domain { get; }
    IServices Services { get; }
}
