namespace Brackwen.TransportFeature;

/// <summary>A vehicle of the older kind.</summary>
public interface ITransporter
{
    void Setup(ITransporterOld data);
}

public interface ITransporterOld;
