namespace Varrow;

/// <summary>Takes part when the data of another account replaces the player's. Called in this order.</summary>
public interface IRedata
{
    void BeforeRedata();

    /// <summary>Back to the state before anything was loaded.</summary>
    void RedataReset();

    /// <summary>The new data is there.</summary>
    void AfterRedata();
}
