namespace GameFrameworkV1;

/// <summary>A content that the game makes while it runs.</summary>
public interface IRuntimeContent : IContent
{
    void Destroy();
}
