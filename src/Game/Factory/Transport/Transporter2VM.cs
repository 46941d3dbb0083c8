using Engine;

namespace Brackwen.TransportFeature;

/// <summary>One transporter at work.</summary>
[DeclaredOnly]
public sealed class Transporter2VM(ITransporter2 transporter)
{
    public ITransporter2 Transporter => transporter;
}
