using Engine;
using KZRA.Core.Reflection;

namespace OstrelExtra.DataArchitecture;

/// <summary>Copies a value from one place to another when it is told to.</summary>
public interface IInjector
{
    void Inject();
}

public sealed class ReflectionInjectorMono : SceneComponent, IInjector
{
    public ReflectionTarget? source, dest;
    public Converter converter = new(Converter.Type.None);

    public void Inject() => dest?.Value = converter.Convert(source?.Value);

    /// <summary>Injects on events that hand something over.</summary>
    public void Inject_(object? o) => Inject();
}

public sealed class ReflectionInjectorScriptable : AuthoredAsset, IInjector
{
    public ReflectionTarget? source, dest;
    public Converter converter = new(Converter.Type.None);

    public void Inject() => dest?.Value = converter.Convert(source?.Value);
}
