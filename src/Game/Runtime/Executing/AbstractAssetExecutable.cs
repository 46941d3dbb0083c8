using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace Brackwen.ExecutingFeature;

/// <summary>Something that content files can have done.</summary>
public interface IExecutable
{
    CallbackList<IExecutable> OnExecuted { get; set; }

    void Execute();
}

/// <inheritdoc cref="IExecutable"/>
public abstract class AbstractAssetExecutable : AssetContentSaveless, IExecutable
{
    public CallbackList<IExecutable> OnExecuted { get; set; } = new();

    public void Execute()
    {
        DoExecute();
        OnExecuted.Invoke(this);
    }

    protected abstract void DoExecute();
}

public static class Executing
{
    /// <summary>Carries out all of them, one after the other.</summary>
    public static void ExecuteAll(this List<AbstractAssetExecutable> executables)
    {
        foreach (AbstractAssetExecutable executable in executables) executable.Execute();
    }
}
