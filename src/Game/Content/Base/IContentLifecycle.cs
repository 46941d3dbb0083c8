namespace GameFrameworkV1;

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
