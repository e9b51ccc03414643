using System.Net;

namespace Valtena.Game.Tests;

/// <summary>A server that has some files by their addresses, in place of the network.</summary>
sealed class WebServer : HttpMessageHandler
{
    public Dictionary<string, byte[]> Files { get; } = [];

    public List<string> Asked { get; } = [];

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
    {
        var address = request.RequestUri!.AbsoluteUri;
        lock (Asked)
            Asked.Add(address);
        return Task.FromResult(Files.TryGetValue(address.Split('?')[0], out var file) || Files.TryGetValue(address, out file)
            ? new HttpResponseMessage(HttpStatusCode.OK) { Content = new ByteArrayContent(file) }
            : new HttpResponseMessage(HttpStatusCode.NotFound));
    }
}
