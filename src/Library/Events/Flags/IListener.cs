namespace KZRA.Core;

/// <summary>Hears something between <see cref="Listen"/> and <see cref="UnListen"/>.</summary>
public interface IListener
{
    event Action<IListener>? OnHeard;

    void Listen();
    void UnListen();
}
