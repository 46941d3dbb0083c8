using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>The parameters that belong to one thing.</summary>
[DeclaredOnly]
public abstract class Parameters : AssetContent, IParameterContainer
{
    public virtual IReadOnlyList<string> Keys => [];

    public virtual IParameter? Get(string key) => null;

    /// <summary>For contents that need the parameters before their bundle has woken up.</summary>
    public void ExternalRequestSetup() { }

    public void Prefix(string prefix, bool propertyOnly) { }

    public void Activate(bool active) { }

    public void ConditionalParametersActivation() { }

    public void DeactivateConditionalActivators() { }
}
