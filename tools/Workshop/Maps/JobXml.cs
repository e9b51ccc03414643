using System.Xml.Linq;

namespace Valtena.Workshop.Maps;

static class JobXml
{
    public static XElement ReadXml(this Job job, string path) => XDocument.Parse(job.ReadText(path), LoadOptions.SetLineInfo).Root!;
}
