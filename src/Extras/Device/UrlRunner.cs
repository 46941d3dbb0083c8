using Engine;

namespace Varrow;

/// <summary>Lets a button open a page of the web.</summary>
public sealed class UrlRunner : SceneComponent
{
    public string url = "";

    public void Run() => Device.Open(url);
}
