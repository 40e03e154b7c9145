/*
 * Parses XML into TemplateNodes, children before the element around them, and keeps file and line
 * on each element and attribute so that findings can point to them. Faults go into the caller's
 * collection; only broken markup costs the whole template.
 */
using System.Xml;
using System.Xml.Linq;
using Fennow.Engine.Assets;

namespace Fennow.Engine.Templates;

/// <summary>Reads the markup; what the elements and attributes mean is settled by <see cref="TemplateBuild"/>.</summary>
internal static class TemplateReader
{
    /// <summary>Null when the text is no markup at all.</summary>
    public static Template? Read(byte[] text, string file, ICollection<Finding> findings)
    {
        try
        {
            // A document type declaration raises an XmlException too, so it ends as a finding
            // below.
            var settings = new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, IgnoreWhitespace = true };
            using var reader = XmlReader.Create(new MemoryStream(text), settings);
            return new Template(ToNode(XDocument.Load(reader, LoadOptions.SetLineInfo).Root!, file, findings));
        }
        catch (XmlException error)
        {
            findings.Add(new Finding(file, error.LineNumber, "", "This is not valid markup.", error.Message));
            return null;
        }
    }

    private static TemplateNode ToNode(XElement element, string file, ICollection<Finding> findings)
    {
        var node = new TemplateNode(
            file,
            LineOf(element),
            element.Name.LocalName,
            [.. element.Attributes().Select(own => new TemplateAttribute(file, LineOf(own), own.Name.LocalName, own.Value))],
            [.. element.Elements().Select(child => ToNode(child, file, findings))]);
        // Indentation is gone through IgnoreWhitespace, so text found here is more than the gaps
        // between elements. Only the first piece is reported, and the node is still returned.
        if (element.Nodes().OfType<XText>().FirstOrDefault() is { } text)
        {
            findings.Add(node.Fault($"The text \"{text.Value.Trim()}\" stands between elements.", "Give it as an attribute."));
        }

        return node;
    }

    private static int LineOf(IXmlLineInfo part) => part.LineNumber;
}
